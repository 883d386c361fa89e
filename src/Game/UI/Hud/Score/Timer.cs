namespace Game.UI.GameScreenComponents;

/// <summary>The remaining time of the match.</summary>
public sealed class Timer : GameScreenComponent
{
    private const int Last = 30;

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

    [Authored]
    private AudioClipPlayer? _music;

    /// <summary>Replaces the other music in the last seconds.</summary>
    [Authored]
    private AudioClipPlayer? _lastMusic;

    private int _value = -1;
    private bool _isOvertime;

    public override void OnScreenEnable(Character? target)
    {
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

    /// <summary>Other screens have their own music.</summary>
    public override void OnScreenDisable() => _lastMusic.OrNull()?.Stop(1);

    public override void OnGameOver() => OnScreenDisable();

    public override void UpdateComponent(Character? target, bool immediately)
    {
        _root.IsActive = !BattleManager.IsTutorial;
        BattleManager battle = BattleManager.Instance;
        bool isOvertime = battle is { IsGameStarted: true, IsGameFinished: false, RemainingTime: <= 0 };
        if (isOvertime != _isOvertime)
            ShowRule(battle, isOvertime);
        int seconds = Math.Max(0, battle.RemainingTime / 1000);
        if (battle.IsGameFinished || seconds == _value)
            return;
        _value = seconds;
        if (_changeColorOnTimeLeft)
            _label.Color = seconds <= Last ? _lessThan30secColor : _normalColor;
        if (seconds is > 0 and <= Last && _lastMusic.Exists())
        {
            _music.OrNull()?.Stop(1);
            _lastMusic.Play(1);
        }
        _label.Value = $"{seconds / 60}:{seconds % 60:00}";
    }
}
