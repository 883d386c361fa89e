namespace Game;

/// <summary>Badges that are shown together.</summary>
public sealed class PatchGroupData
{
    public PatchGroupId id;
    public Sprite? icon;
    public string name = "";
    public string unit = "";
}
