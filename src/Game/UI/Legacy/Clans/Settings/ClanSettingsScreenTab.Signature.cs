namespace Game.UI;

// What the clan is going to say of itself.
public partial class ClanSettingsScreenTab
{
    private static Clan.ClanSignature _signature;

    public static event Action? onClanSignatureChanged;

    public static Clan.ClanSignature ClanSignature
    {
        get => _signature;
        set
        {
            _signature = value;
            onClanSignatureChanged?.Invoke();
        }
    }
}
