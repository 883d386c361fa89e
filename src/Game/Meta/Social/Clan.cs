namespace Game;

/// <summary>The player's clan.</summary>
[Pending("the model")]
public partial class Clan
{
    /// <summary>The player has none.</summary>
    public static bool IsEmpty => true;
    public static Meta.ClanInfo? ClanInfo => null;

    /// <summary>Reached by what members gave.</summary>
    public static int DonationCapacityLevel => 0;
    public static int ShopCapacityLevel => 0;

    public static void HandleMetaServerEvent(Meta.AbstractEvent message) { }

    public static void Clear() { }
}
