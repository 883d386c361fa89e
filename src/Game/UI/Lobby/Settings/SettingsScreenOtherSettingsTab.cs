namespace Game.UI2;

/// <summary>Read-only information: the key bindings, which are part of the prefab, and the game version.</summary>
public sealed class SettingsScreenOtherSettingsTab : UiTab
{
    [Authored]
    private Text _version = null!;

    public override void UpdateTabData() =>
        _version.Value = TextsManager.GetTextFormat("settings_game_version", App.Version);
}
