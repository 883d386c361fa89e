namespace Game;

/// <summary>The only id that is a class instead of a struct.</summary>
[Id<HatSkinIdEnum>]
public class HatSkinId : VanitySkinIdBase, IId<HatSkinId>
{
    public HatSkinId() { }

    public HatSkinId(int value) => this.value = value;

    int IId.value
    {
        get => value;
        set => this.value = value;
    }

    public override bool Equals(object? obj) => obj is HatSkinId other && other.value == value;

    public override int GetHashCode() => value;
}
