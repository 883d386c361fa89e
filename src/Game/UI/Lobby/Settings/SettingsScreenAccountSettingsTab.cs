/*
 * Shows the name and id of the account each time the tab data is updated, and picks the text key
 * for the storage place: here when offline, the server otherwise.
 */
namespace Game.UI2;

/// <summary>Information about the account and where it is stored.</summary>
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
        UiElements.WriteName(_playerName, Account.Instance.Name);
        UiElements.WriteName(_playerId, Account.Instance.PlayerId);
        _place.Value = LaunchParams.Offline ? "settings_place_here" : "settings_place_server";
    }
}
