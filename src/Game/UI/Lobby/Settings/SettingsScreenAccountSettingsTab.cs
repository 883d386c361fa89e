namespace Game.UI2;

/// <summary>Whose account this is, and where it is kept.</summary>
public sealed class SettingsScreenAccountSettingsTab : UiTab
{
    [Authored]
    private Text _playerName = null!;

    [Authored]
    private Text _playerId = null!;

    [Authored]
    private LocalizationText _place = null!;

    public override void UpdateTabData()
    {
        Part.WriteName(_playerName, Account.Instance.Name);
        Part.WriteName(_playerId, Account.Instance.PlayerId);
        _place.Value = LaunchParams.Offline ? "settings_place_here" : "settings_place_server";
    }
}
