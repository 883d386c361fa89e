/*
 * Writes a text over each living bot in front of the camera and, in the same pass, finds the one
 * whose label point is nearest the middle of the view. After that loop, Describe refills _lines
 * for this bot and DrawPanel prints them. Describe has to run first, because the panel's height
 * follows from the number of lines. Nothing is drawn unless the debug setting is on and both a
 * battle and a main camera exist.
 */
using MetaDebug;

namespace Game.AI;

/// <summary>
/// Debug overlay: shows what each bot is doing, and the scores behind the decision of the bot in the middle of the
/// view.
/// </summary>
public sealed class AIDebugger : Component
{
    // Panel at the left edge of the screen, in pixels.
    private const float PanelTop = 90;
    private const float PanelWidth = 265;
    private const int LineHeight = 12;
    private const float Indent = 12;

    [Authored]
    private int _fontSize = 12;

    [Authored]
    private Color _textColor = Color.Black;

    /// <summary>Height of the label in metres above the bot's feet.</summary>
    [Authored]
    private float _verticalTextOffset = 2.4f;

    private readonly List<(string Text, Color Color, float Indent)> _lines = [];

    protected override void OnOverlay()
    {
        BattleManager battle = BattleManager.Instance;
        if (!LocalSettings.Instance.ShowDebugInfo || !battle.Exists() || !Camera.Main.Exists())
            return;
        // Set anew in each pass, because DrawPanel leaves its own style behind.
        Overlay.LabelStyle = new()
        {
            Size = _fontSize,
            Color = _textColor,
            Align = Align.MiddleCenter,
        };
        UtilityAIBehaviour? watched = null;
        float nearest = float.MaxValue;
        foreach (BattleManager.Player player in battle.Players)
        {
            if (
                player.ActiveAI.OrNull() is not UtilityAIBehaviour { AiContext: not null } ai
                || ai.Character.IsDead
            )
                continue;
            Vector3 view = Camera.Main.ToView(
                ai.Character.Object.Position + new Vector3(0, _verticalTextOffset, 0)
            );
            // A point behind the camera would otherwise still get a screen position.
            if (view.Z <= 0)
                continue;
            // View coordinates run from 0 to 1 with Y upwards, so Y is flipped for the screen. The
            // empty rectangle makes the text centre on the point.
            Overlay.Label(
                new(view.X * App.ScreenSize.X, (1 - view.Y) * App.ScreenSize.Y, 0, 0),
                string.Join('\n', [ai.ToString(), .. ai.AiContext.DebugNotes])
            );
            float fromMiddle = new Vector2(view.X - 0.5f, view.Y - 0.5f).Length();
            // Measured in fractions of the view, not pixels: (0.6, 0.5) gives 0.1 and beats (0.5,
            // 0.7) with 0.2. On a tie the earlier player stays.
            if (fromMiddle < nearest)
                (watched, nearest) = (ai, fromMiddle);
        }
        if (watched != null)
        {
            Describe(watched);
            DrawPanel();
        }
    }

    private void Describe(UtilityAIBehaviour ai)
    {
        _lines.Clear();
        _lines.Add((ai.Character.GetDebugPlayerName(), Color.White, 0));
        foreach (string line in ai.AiContext.DebugInfo.Split('\n'))
            _lines.Add((line, Color.White, Indent));
        // These scores include the inertia of the current action but not the game mode's changes,
        // so the highest one shown isn't necessarily the current action.
        foreach (AIAgent agent in (AIAgent[])[ai.MovementAgent, ai.AimingAgent])
        foreach (ListAction action in agent.EvaluateListActions())
        {
            _lines.Add((action.EditorName, action.GetActionColor(), 0));
            foreach (ListProperty property in action.Properties)
                _lines.Add((property.EditorName, property.propertyColor, Indent));
        }
    }

    private void DrawPanel()
    {
        new LinePrinter(new(Indent, PanelTop, PanelWidth, _lines.Count * LineHeight)).DrawBackground();
        float y = PanelTop;
        foreach ((string text, Color color, float indent) in _lines)
        {
            Overlay.LabelStyle = new()
            {
                Size = LineHeight - 2,
                Color = color,
                Align = Align.MiddleLeft,
            };
            // Narrowing by the indent keeps the right edge in place: 12 + 265 and 24 + 253 both
            // end at 277.
            Overlay.Label(new(Indent + indent, y, PanelWidth - indent, LineHeight), text);
            y += LineHeight;
        }
    }
}
