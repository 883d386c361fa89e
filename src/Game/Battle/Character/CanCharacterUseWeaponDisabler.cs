namespace Game;

/// <summary>Weapons rest while the animation state runs.</summary>
public sealed class CanCharacterUseWeaponDisabler : StateHook { }
