namespace Game;

/// <summary>Maps some heroes to a value.</summary>
public sealed class OVMListData
{
    public struct OVM
    {
        public HeroId heroId;
        public float value;
    }

    public OVMListId id;
    public OVM[] ovms = [];

    public string? GetName() => id.GetName();
}
