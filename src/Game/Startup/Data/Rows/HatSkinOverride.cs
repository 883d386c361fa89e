namespace Game;

/// <summary>Position of a hat on one hero skin.</summary>
public sealed class HatSkinOverride
{
    public HeroSkinId HeroSkinId;
    public Vector3 Offset;
    public Quaternion Rotation = Quaternion.Identity;
    public Vector3 Scale = Vector3.One;
}
