/*
 * Writes the remaining time as minutes and seconds, next to a rule line that changes to an
 * overtime notice. UpdateComponent measures how long the match has run past its end and calls
 * ShowRule when the overtime state flips; OnScreenEnable calls it too, for the normal text. The
 * time label is rewritten only when the whole second changes, which _value keeps track of.
 */
namespace Game.UI.GameScreenComponents;

/// <summary>The remaining time of the match.</summary>
public sealed class Timer : GameScreenComponent
{
    /// <summary>
    /// Seconds from which the label takes the other colour; 30 itself is included.
    /// </summary>
    internal const int Last = 30;

    /// <summary>Seconds. A match that ends on time runs on for a moment, on clients until the server says so.</summary>
    internal const float OvertimeDelay = 0.5f;

    [Authored]
    private SceneObject _root = null!;

    [Authored]
    private Text _label = null!;

    /// <summary>Shows the winning score, or the mode's name if there is none; and that overtime is running.</summary>
    [Authored]
    private Text? _ruleLabel;

    [Authored]
    private bool _changeColorOnTimeLeft = true;

    [Authored]
    private Color _normalColor = Color.White;

    [Authored]
    private Color _lessThan30secColor = Color.White;

    private int _value = -1;
    private float _timeSinceEnd;
    private bool _isOvertime;

    public override void OnScreenEnable(Character? target)
    {
        // The seconds are never below 0, so -1 makes sure that the next update writes the label.
        _value = -1;
        ShowRule(BattleManager.Instance, false);
    }

    private void ShowRule(BattleManager battle, bool isOvertime)
    {
        _isOvertime = isOvertime;
        if (!_ruleLabel.Exists())
            return;
        int score = MatchRules.GetWinningScore(battle.MissionType);
        _ruleLabel.Value =
            isOvertime ? TextsManager.GetText("gamescreen_overtime")
            : score > 0 ? TextsManager.GetTextFormat("gamescreen_winning_score", score)
            : TextsManager.GetText(battle.Level?.ModeName ?? "");
    }

    public override void UpdateComponent(Character? target, bool immediately)
    {
        _root.IsActive = !BattleManager.IsTutorial;
        BattleManager battle = BattleManager.Instance;
        // Adds up only while a started, unfinished match has no time left. Any other state sets it
        // back to 0, which also ends the overtime notice.
        _timeSinceEnd = battle is { IsGameStarted: true, IsGameFinished: false, RemainingTime: <= 0 }
            ? _timeSinceEnd + Clock.Delta
            : 0;
        bool isOvertime = _timeSinceEnd > OvertimeDelay;
        if (isOvertime != _isOvertime)
            ShowRule(battle, isOvertime);
        // Whole division drops the fraction, so 59999 gives 59; a negative rest stays at 0.
        int seconds = Math.Max(0, battle.RemainingTime / 1000);
        // After the end of the match the label keeps the last time shown.
        if (battle.IsGameFinished || seconds == _value)
            return;
        _value = seconds;
        if (_changeColorOnTimeLeft)
            _label.Color = seconds <= Last ? _lessThan30secColor : _normalColor;
        // 125 seconds become 2:05.
        _label.Value = $"{seconds / 60}:{seconds % 60:00}";
    }
}
