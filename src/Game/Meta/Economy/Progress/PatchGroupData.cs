namespace Game;

/// <summary>A group of badges in the UI.</summary>
public sealed class PatchGroupData
{
    public PatchGroupId id;
    public Sprite? icon;
    public string name = "";
    public string unit = "";
}
