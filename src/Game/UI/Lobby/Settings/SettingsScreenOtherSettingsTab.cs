namespace Game.UI2;

/// <summary>What can only be read: the keys, which its template lists, and the version.</summary>
public sealed class SettingsScreenOtherSettingsTab : UiTab
{
    [Authored]
    private Text _version = null!;

    public override void UpdateTabData() =>
        _version.Value = TextsManager.GetTextFormat("settings_game_version", App.Version);
}
