namespace Game;

/// <summary>The table of effects.</summary>
public sealed class FXConfig : ConfigSingleton<FXConfig>
{
    public sealed class Item
    {
        public FxId id;

        /// <summary>Where it sits on a character.</summary>
        public string bone = "";
    }

    [Pending("the effect's row")]
    public Item? GetItem(FxId id) => null;
}
