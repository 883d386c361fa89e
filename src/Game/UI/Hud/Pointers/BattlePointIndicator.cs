namespace Game.UI.GameScreenComponents;

/// <summary>Shows its content while the player is alive in the battle.</summary>
public sealed class BattlePointIndicator : GameScreenComponent
{
    [Authored]
    private SceneObject _contentObject = null!;

    private bool showingContent;

    public override void OnScreenDisable() => _contentObject.IsActive = showingContent = false;

    public override void OnGameOver() => OnScreenDisable();

    public override void UpdateComponent(Character? target, bool immediately)
    {
        bool isShown =
            target.Exists()
            && !BattleManager.IsTutorial
            && !ClientManager.Instance.IsSelectingPreset
            && (BattleManager.Instance.IsLocalPlayerAlive || LocalSettings.Instance.IsSpectator);
        if (isShown != showingContent)
            _contentObject.IsActive = showingContent = isShown;
    }
}
