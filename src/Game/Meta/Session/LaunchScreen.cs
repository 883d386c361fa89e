namespace Game;

/// <summary>Names the version and the player while the game starts, for whoever helps him.</summary>
public sealed class LaunchScreen : Component
{
    private const string FirstTime = "First time login...";

    [Authored]
    private Text _clientVersion = null!;

    [Authored]
    private Text _playerId = null!;

    protected override void OnEnabled() => _clientVersion.Value = App.Version;

    protected override void OnFrame() => _playerId.Value = Prefs.GetString("PlayerId", FirstTime);
}
