namespace Game.CharacterLogic;

/// <summary>How a character looks, and who sees what: skin, silhouette, outline, hit and death effects, ragdoll.</summary>
public sealed class VisualLogic : AbstractLogic
{
    [Authored]
    private CharacterRagdoll? _ragdollTemplate;

    [Authored]
    private SceneObject _hips = null!;

    [Authored]
    private SceneObject _head = null!;

    [Authored]
    private Material? _silhouetteMaterial;

    [Authored]
    private Material? _silhouetterWeaponMaterial;

    [Authored]
    private float _silhouetteEnableTime = 2;

    [Authored]
    private float _silhouetteDisableTime = 0.5f;

    [Authored]
    private Material? _enemyOutlineMaterial;

    [Authored]
    private Material? _enemyWeaponOutlineMaterial;

    [Authored]
    private float _enemyOutlineExtrusionAmount = 0.04f;

    [Authored]
    private float _enemyOutlineExtrusionSpeed = 0.04f;

    [Authored]
    private float _enemyOutlineWeaponMult = 67.5f;

    [Authored]
    private SceneObject? _onHealthChangedEffectTemplate;

    [Authored]
    private SceneObject? _onHealthChangedByLocalCharacterEffectTemplate;

    [Authored]
    private SceneObject? _onDeathEffectTemplate;

    [Authored]
    private SceneObject? _onHealthChangedEffectRoot;

    [Authored]
    private AudioClipPlayer? _onDeathAudioClipPlayer;

    public CharacterRagdoll? Ragdoll { get; private set; }
    public SceneObject Head => _head;
    public CharacterHeroSkin? HeroSkin { get; private set; }

    /// <summary>The weapon models in the hands; weapons add theirs when they spawn.</summary>
    public List<SceneObject> WeaponSkins { get; } = [];

    [Pending("shows or hides body, accessories and weapons")]
    public void SetVisualsActive(bool enabled) { }
}
