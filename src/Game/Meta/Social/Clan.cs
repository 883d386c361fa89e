namespace Game;

/// <summary>The player's clan.</summary>
[Pending("the model")]
public partial class Clan
{
    public static void HandleMetaServerEvent(Meta.Event message) { }
}
