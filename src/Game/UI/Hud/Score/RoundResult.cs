/*
 * Waits for the battle to finish, then shows the result banner once, plays a matching sound and
 * applies the camera's post effect. UpdateComponent adds up the time since the end in _timer, and
 * banner and effect each start after their own delay. OnScreenEnable resets the timer and the
 * flag, while OnScreenDisable hides the banner and the info line. Init has to come first because
 * it clones the banner that the other methods use.
 */
namespace Game.UI.GameScreenComponents;

/// <summary>Shows the end of the match: a banner over a blurred, desaturated image.</summary>
public sealed class RoundResult : GameScreenComponent
{
    private const int PostEffect = 0;

    /// <summary>Parent of the banner.</summary>
    [Authored]
    private SceneObject _root = null!;

    [Authored]
    private MatchScore _matchScoreTemplate = null!;

    [Authored]
    private GameCameraPostEffectControl _postEffectControl = null!;

    /// <summary>Seconds between the end of the match and the banner.</summary>
    [Authored]
    private float _gameResultDelay = 0.5f;

    [Authored]
    private float _posteffectDelay = 0.5f;

    [Authored]
    private float _desaturateValue = 0.5f;

    [Authored]
    private float _blurForceValue = 0.7f;

    [Authored]
    private AudioClipPlayer? _victoryAudioPlayer;

    [Authored]
    private AudioClipPlayer? _defeatAudioPlayer;

    [Authored]
    private AudioClipPlayer? _tutorialAudioPlayer;

    /// <summary>A line of text below the banner, see <see cref="ShowInfo"/>.</summary>
    [Authored]
    private Text _infoLabel = null!;

    [Authored]
    private FadeGroup _infoFadeGroup = null!;

    /// <summary>In seconds.</summary>
    [Authored]
    private float _showInfoDelay = 0.3f;

    private MatchScore _matchScore = null!;
    /// <summary>
    /// Stays set after the coroutine has ended, so further ShowInfo calls do nothing until HideInfo
    /// clears it.
    /// </summary>
    private Coroutine? _showInfoRoutine;
    private float _timer;
    /// <summary>
    /// Keeps ShowResult to one call per activation, since the timer stays above the delay on later
    /// updates.
    /// </summary>
    private bool _wasShown;

    public override void Init()
    {
        _matchScore = _matchScoreTemplate.Clone(_root);
        _matchScore.Hide();
    }

    public override void OnScreenEnable(Character? target)
    {
        _timer = 0;
        _wasShown = false;
        HideInfo();
    }

    public override void OnScreenDisable()
    {
        _matchScore.Hide();
        HideInfo();
    }

    public override void UpdateComponent(Character? target, bool immediately)
    {
        BattleManager battle = BattleManager.Instance;
        // Who has won depends on the target's team, so the time doesn't advance without a target.
        if (!battle.IsGameFinished || !target.Exists())
            return;
        _timer += Clock.Delta;
        if (_timer >= _gameResultDelay && !_wasShown)
        {
            _wasShown = true;
            ShowResult(battle, target.GetTeamId());
        }
        // Unlike the banner, the effect is set again on each update from here on.
        if (_timer >= _posteffectDelay)
            _postEffectControl.SetParams(PostEffect, _blurForceValue, _desaturateValue, 0);
    }

    private void ShowResult(BattleManager battle, TeamId team)
    {
        bool isTutorial = BattleManager.IsTutorial;
        // In the tutorial a win means that GANG has won, whatever team the target is in.
        bool hasWon = battle.WinnerTeam == (isTutorial ? TeamId.GANG : team);
        // With GANG at 3 and SWAT at 5, a GANG target gets ally 3 and enemy 5, a SWAT target the
        // reverse.
        int ally = team == TeamId.GANG ? battle.GangScore : battle.SwatScore,
            enemy = team == TeamId.SWAT ? battle.GangScore : battle.SwatScore;
        if (hasWon)
            _matchScore.ShowVictory(ally, enemy, useScores: !isTutorial);
        else
            _matchScore.ShowDefeat(ally, enemy, useScores: !isTutorial);
        AudioClipPlayer? sound =
            !hasWon ? _defeatAudioPlayer
            : isTutorial ? _tutorialAudioPlayer
            : _victoryAudioPlayer;
        sound.OrNull()?.Play();
    }

    /// <summary>Shows the text below the banner. For other code and layouts; a match itself doesn't use it.</summary>
    public void ShowInfo(Color color) => _showInfoRoutine ??= Run(ShowInfoLater(color));

    private IEnumerator<Wait> ShowInfoLater(Color color)
    {
        yield return Wait.Seconds(_showInfoDelay);
        // Takes over only the hue; the label keeps its own alpha.
        _infoLabel.Color = color.WithAlpha(_infoLabel.Color.A);
        _infoFadeGroup.SetActive(true);
    }

    private void HideInfo()
    {
        // A routine still waiting for its delay would otherwise show the text again after it was
        // hidden here.
        _showInfoRoutine?.Stop();
        _showInfoRoutine = null;
        _infoFadeGroup.SetActive(false, true, false);
    }

    public static void DebugHideRoundResult() => Scenes.Find<RoundResult>().OrNull()?.OnScreenDisable();
}
