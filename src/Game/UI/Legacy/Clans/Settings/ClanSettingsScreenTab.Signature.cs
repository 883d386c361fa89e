namespace Game.UI;

// What the clan is going to say of itself.
public partial class ClanSettingsScreenTab
{
    private static Clan.ClanSignature _signature;

    static ClanSettingsScreenTab() => App.Resetting += () => _signature = default;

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
