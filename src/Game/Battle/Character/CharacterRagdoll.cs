namespace Game;

/// <summary>The body that falls when a character dies.</summary>
public sealed class CharacterRagdoll : FastBehaviour
{
    [Authored]
    public SceneObject hips = null!;

    [Authored]
    public SceneObject spine2 = null!;

    [Authored]
    private Emitter? _bloodSplatterTemplate;

    [Authored]
    private LayerMask _layerMask;

    [Authored]
    private float _verticalOffset = 0.05f;

    public CharacterHeroSkin? Outfit { get; set; }

    [Pending("removes the splatter")]
    public void Reset() { }

    [Pending("lets clients jump to the new pose")]
    public void Teleport() { }
}
