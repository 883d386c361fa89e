namespace Game;

/// <summary>Modifiers that items can have; each value matches its <see cref="EquipItemParameter"/>.</summary>
public enum EquipItemParameterModifier
{
    AddMaxHealthPercent,
    AddHealthRegenerationSpeedPercent,
    AddRateOfFirePercent,
    DecreaseReloadTimePercent,
    AddClipSizePercent,
    AddMovementSpeedPercent,
    DecreaseDodgeCooldownPercent,
    AddPrimaryWeaponDamagePercent,
}
