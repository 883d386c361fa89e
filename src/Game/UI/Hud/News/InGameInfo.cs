namespace Game.UI.GameScreenComponents;

/// <summary>
/// Two lines of text. The first shows new notices; after a while a notice moves to the second, which shows the current
/// objective.
/// </summary>
public sealed class InGameInfo : GameScreenComponent
{
    private const int Notice = 0;
    private const int Objective = 1;

    /// <summary>One per line.</summary>
    [Authored]
    private UI2.AnimatedRectTransform[] _animations = [];

    [Authored]
    private LocalizationText[] _objectives = [];

    [Authored]
    private float _objectiveDelay = 3.3f;

    [Authored]
    private AudioClipPlayer?[] _audio = [];

    // Only one line is visible at a time, because an objective that the notice has made obsolete would be misleading.
    [Authored]
    private CanvasGroup _noticeGroup = null!;

    [Authored]
    private CanvasGroup _objectiveGroup = null!;

    private Coroutine? _showObjective;
    private string _scheduledObjective = "";
    private bool _isGoalDue;

    /// <summary>The latest notice while it is visible, otherwise "".</summary>
    public string RecentNotice => _scheduledObjective;

    public override void Init()
    {
        StopTasks();
        _scheduledObjective = "";
        foreach (LocalizationText line in _objectives)
            line.Value = "";
        foreach (UI2.AnimatedRectTransform animation in _animations)
            animation.InitAll();
    }

    public override void OnGameStart()
    {
        Init();
        _isGoalDue = true;
    }

    /// <summary>The start sequence of a tutorial differs and doesn't clear the text of the previous battle.</summary>
    public override void OnScreenEnable(Character? target)
    {
        if (!BattleManager.IsTutorial)
            return;
        Init();
        _isGoalDue = false;
    }

    /// <summary>Some modes send no notices. Until one arrives, the level's general goal is shown.</summary>
    public override void UpdateComponent(Character? target, bool immediately)
    {
        _objectiveGroup.Alpha = _noticeGroup.Alpha > 0 ? 0 : 1;
        if (!_isGoalDue || !target.Exists())
            return;
        _isGoalDue = false;
        if (_objectives[Notice].TextPhrase == "")
            ShowNotification(BattleManager.Instance.Level?.GetGoal(target.GetTeamId()) ?? "");
    }

    public override void OnGameOver() => Run(Hide());

    /// <returns>False if the line already shows the text.</returns>
    public bool Show(int index, string text)
    {
        if (_objectives[index].TextPhrase == text)
            return false;
        _objectives[index].Value = text;
        _animations[index].PlayAll();
        _audio.ElementAtOrDefault(index).OrNull()?.Play();
        return true;
    }

    public void ShowNotification(string text)
    {
        if (!Show(Notice, text))
            return;
        if (_showObjective != null)
        {
            _showObjective.Stop();
            ShowObjective();
        }
        _scheduledObjective = text;
        _showObjective = Run(Move());
    }

    /// <summary>Shows the latest notice as the current objective.</summary>
    public void ShowObjective()
    {
        if (_scheduledObjective == "")
            return;
        string text = _scheduledObjective;
        ShowObjective(text);
        _scheduledObjective = "";
    }

    public void ShowObjective(string text)
    {
        if (!Show(Objective, text))
            return;
        _showObjective?.Stop();
        // The new objective replaces the scheduled one.
        _scheduledObjective = "";
    }

    private IEnumerator<Wait> Move()
    {
        yield return Wait.Seconds(_objectiveDelay);
        ShowObjective();
    }

    private IEnumerator<Wait> Hide()
    {
        _showObjective?.Stop();
        // The fade-out starts at full opacity, which would make an empty line visible.
        if (_objectives[Objective].TextPhrase != "")
            yield return _animations[Objective].PlayAll(1, backwards: true);
        Init();
    }

    public void PlayAllDebug()
    {
        Init();
        foreach (UI2.AnimatedRectTransform _ in _animations)
            ShowNotification("Test");
    }
}
