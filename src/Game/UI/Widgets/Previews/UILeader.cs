namespace Game.UI;

/// <summary>The bones of a hero in the menus.</summary>
public sealed class UILeader : Component
{
    /// <summary>Where weapons are carried, by the numbers that weapons name.</summary>
    [Authored]
    private SceneObject[] _weaponSpineBones = [];

    [Authored]
    private Animator _animator = null!;

    public SceneObject[] WeaponSpineBones => _weaponSpineBones;
    public Animator Animator => _animator;
}
