namespace Game;

/// <summary>The player's clan.</summary>
[Pending("the model")]
public partial class Clan
{
    public static void HandleMetaServerEvent(Meta.AbstractEvent message) { }

    public static void Clear() { }
}
