namespace Game.AI;

/// <summary>Shows developers what each bot is up to, above its head, while they want to see such things.</summary>
public sealed class AIDebugger : Component
{
    [Authored]
    private int _fontSize = 12;

    [Authored]
    private Color _textColor = Color.Black;

    /// <summary>Metres above the bot's feet.</summary>
    [Authored]
    private float _verticalTextOffset = 2.4f;

    protected override void OnOverlay()
    {
        BattleManager battle = BattleManager.Instance;
        if (!LocalSettings.Instance.ShowDebugInfo || !battle.Exists() || !Camera.Main.Exists())
            return;
        Overlay.LabelStyle = new()
        {
            Size = _fontSize,
            Color = _textColor,
            Align = Align.MiddleCenter,
        };
        foreach (BattleManager.Player player in battle.Players)
        {
            if (player.ActiveAI.OrNull() is not UtilityAIBehaviour ai || player.ActiveAvatar.IsDead)
                continue;
            Vector3 head = player.ActiveAvatar.Object.Position + new Vector3(0, _verticalTextOffset, 0);
            Vector3 view = Camera.Main.ToView(head);
            if (view.Z > 0)
                Overlay.Label(
                    new(view.X * App.ScreenSize.X, (1 - view.Y) * App.ScreenSize.Y, 0, 0),
                    ai.ToString()
                );
        }
    }
}
