namespace Game.UI;

// The settings that are being edited.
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
