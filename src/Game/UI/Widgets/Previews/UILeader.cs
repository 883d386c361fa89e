namespace Game.UI;

/// <summary>The skeleton of a hero model in the menus.</summary>
public sealed class UILeader : Component
{
    /// <summary>Attachment points for weapons, by the index in the weapon's data.</summary>
    [Authored]
    private SceneObject[] _weaponSpineBones = [];

    [Authored]
    private Animator _animator = null!;

    public SceneObject[] WeaponSpineBones => _weaponSpineBones;
    public Animator Animator => _animator;
}
