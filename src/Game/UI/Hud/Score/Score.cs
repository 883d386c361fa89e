/*
 * Displays how both teams stand, seen from the side of the followed character, in one of three
 * ways chosen by mission type: bunker health, plainly written numbers, or numbers that count up
 * together with the money case icon. OnScreenEnable resets the cached values and runs a first
 * update. UpdateComponent decides whether the object is visible and picks the way; for animated
 * numbers it calls Advance once per team, each with its own Count, which carries the animation
 * from one update to the next.
 */
namespace Game.UI.GameScreenComponents;

/// <summary>
/// Shows the score of both teams, and which one has the money case. In an assault, which has no score, it shows how much
/// is left of their bunkers.
/// </summary>
public sealed class Score : GameScreenComponent
{
    /// <summary>
    /// Animator parameter that is true for the team in front.
    /// </summary>
    private static readonly int Leads = Animator.Id("FadeIn");

    /// <summary>
    /// Timer value for "no animation running". It has to be larger than any changeTime, or Advance
    /// would start counting.
    /// </summary>
    private const float Done = 999;

    /// <summary>A score increase from this value on can't come from kills.</summary>
    private const int Leap = 10;

    public sealed class ScoreElement
    {
        public Text score = null!;

        /// <summary>Rectangle of the text; its parent contains everything of this team.</summary>
        public UiRect scoreRectTransform = null!;

        /// <summary>Position of the money case icon while this team has it.</summary>
        public Vector2 bagPosition;

        /// <summary>Seconds for which the number counts up to a new score.</summary>
        public float changeTime = 0.4f;
        public int fontSizeStandard = 38;
        public int fontSizeMax = 50;
        public Curve fontSizeCurve = new();
        public Animator? flagAnimator;

        /// <summary>Played when a flag or supplies have been delivered.</summary>
        public AudioClipPlayer? leapAudioPlayer;

        internal SceneObject Side => scoreRectTransform.Object.Parent!;
    }

    /// <summary>What is left of a team's bunker.</summary>
    public sealed class BunkerElement
    {
        public Image bar = null!;
        public Text percentage = null!;

        /// <summary>
        /// Percentage last written; -1 makes the first call write the text.
        /// </summary>
        private int _written = -1;

        internal void Show(float health)
        {
            bar.FillAmount = health;
            // Rounded up, because at 0 the match is over.
            int percent = (int)MathF.Ceiling(health * 100);
            // The bar follows each call, but the text is rebuilt only when the rounded number
            // changes: 0.504 and 0.509 both give 51.
            if (percent == _written)
                return;
            _written = percent;
            percentage.Value = $"{percent}%";
        }
    }

    /// <summary>An animated number.</summary>
    private struct Count
    {
        /// <summary>
        /// Seconds since the destination last changed, at most changeTime, or Done.
        /// </summary>
        public float timer;
        /// <summary>
        /// The number shown when the score changed, the number shown now and the score to reach.
        /// </summary>
        public int start,
            now,
            destination;
        /// <summary>
        /// Number last put into the text, so that it is rewritten only on a change.
        /// </summary>
        public int written;
    }

    [Authored]
    private ScoreElement _allyScoreElement = new();

    [Authored]
    private ScoreElement _enemyScoreElement = new();

    [Authored]
    private UiRect? _bag;

    [Authored]
    private SceneObject _deathmatchRoot = null!;

    [Authored]
    private SceneObject _bunkersRoot = null!;

    [Authored]
    private BunkerElement _allyBunker = new();

    [Authored]
    private BunkerElement _enemyBunker = new();

    private Count _ally;
    private Count _enemy;
    /// <summary>
    /// Set on activation and cleared by the first update that reaches the animated numbers. Updates
    /// that return early because the object is hidden leave it set.
    /// </summary>
    private bool _isFirst;
    /// <summary>
    /// Scores last written in the modes without animation; -1 forces a write after activation.
    /// </summary>
    private int _swatScoreCache = -1;
    private int _gangScoreCache = -1;

    /// <summary>Whether a mode has a team score.</summary>
    public static bool IsCounted(LevelData.MissionType mode) => MatchRules.GetWinningScore(mode) > 0;

    public override void Init()
    {
        HideBag();
        _deathmatchRoot.IsActive = false;
    }

    public override void OnScreenEnable(Character? target)
    {
        HideBag();
        _ally.timer = _enemy.timer = Done;
        _ally.written = _enemy.written = _swatScoreCache = _gangScoreCache = -1;
        _deathmatchRoot.IsActive =
            _allyScoreElement.Side.IsActive =
            _enemyScoreElement.Side.IsActive =
                IsCounted(BattleManager.Instance.MissionType);
        _bunkersRoot.IsActive = BattleManager.Instance.MissionType == LevelData.MissionType.Assault;
        // Don't animate score changes that happened while the component was hidden.
        _isFirst = true;
        // Passing true lets the display appear even if the local player isn't alive at this
        // moment.
        UpdateComponent(target, true);
    }

    public override void OnScreenDisable() => HideBag();

    public override void OnGameOver() => HideBag();

    public override void UpdateComponent(Character? target, bool immediately)
    {
        BattleManager battle = BattleManager.Instance;
        bool isSpectator = LocalSettings.Instance.IsSpectator;
        // Without a target, or in the tutorial, it is hidden in any case. A local player who isn't
        // alive hides it too, unless he is a spectator or the update is an immediate one.
        Object.IsActive =
            !BattleManager.IsTutorial
            && target.Exists()
            && (battle.IsLocalPlayerAlive || isSpectator || immediately);
        if (!Object.IsActive)
            return;
        TeamId team = SpectatorManager.GetFriendlyTeam(target);
        if (battle.MissionType == LevelData.MissionType.Assault)
        {
            ShowBunkers(team);
            return;
        }
        (int own, int other) =
            team == TeamId.GANG ? (battle.GangScore, battle.SwatScore) : (battle.SwatScore, battle.GangScore);
        // These modes write the score directly, without counting up, leap sound or money case
        // icon.
        if (
            battle.MissionType
            is LevelData.MissionType.Control
                or LevelData.MissionType.Domination
                or LevelData.MissionType.ZoneControl
                or LevelData.MissionType.CapturePoints
        )
        {
            if ((battle.SwatScore, battle.GangScore) == (_swatScoreCache, _gangScoreCache))
                return;
            (_swatScoreCache, _gangScoreCache) = (battle.SwatScore, battle.GangScore);
            _allyScoreElement.score.Value = own.ToString();
            _enemyScoreElement.score.Value = other.ToString();
            AnimateFlag(own, other);
            return;
        }
        // Making the current score the destination beforehand means that Advance finds no change.
        // Otherwise a score of 40 on activation would count up from an old number and play the
        // leap sound.
        if (_isFirst)
            (_ally.now, _ally.destination, _enemy.now, _enemy.destination) = (own, own, other, other);
        _isFirst = false;
        Advance(ref _ally, _allyScoreElement, own);
        Advance(ref _enemy, _enemyScoreElement, other);
        AnimateFlag(own, other);
        ShowBag(team);
    }

    private void ShowBunkers(TeamId team)
    {
        if (KNet.NetworkEnviroment.World.GetComponents<BunkerObject>() is not { } bunkers)
            return;
        // A bunker of any team other than the given one is shown as the enemy's.
        foreach (BunkerObject bunker in bunkers)
            (bunker.Team == team ? _allyBunker : _enemyBunker).Show(bunker.GetHealthNormalized());
    }

    /// <summary>
    /// Moves one team's number on by one update. Count is a struct, so it is passed by reference;
    /// with a copy the progress would be lost.
    /// </summary>
    private static void Advance(ref Count count, ScoreElement element, int score)
    {
        // Has to come before the next step, which overwrites the destination. From 12, a score of
        // 22 plays the sound and 21 doesn't.
        if (score - count.destination >= Leap)
            element.leapAudioPlayer.OrNull()?.Play();
        // A change during a running animation starts from the number on display, not from the old
        // destination, so the number doesn't jump.
        if (score != count.destination)
            (count.start, count.destination, count.timer) = (count.now, score, 0);
        // With a changeTime of 0 this is false even for a fresh timer, so the division below never
        // gets a zero and the score appears at once.
        if (count.timer < element.changeTime)
        {
            // Clamping makes the last step land exactly on a part of 1. The font curve is thus
            // evaluated at its end before this branch stops running.
            count.timer = Math.Clamp(count.timer + Clock.Delta, 0, element.changeTime);
            float part = count.timer / element.changeTime;
            element.score.Size = (int)
                Ease.Lerp(
                    element.fontSizeStandard,
                    element.fontSizeMax,
                    element.fontSizeCurve.Evaluate(part)
                );
            count.now =
                part >= 1
                    ? count.destination
                    : (int)MathF.Ceiling(Ease.Lerp(count.start, count.destination, part));
        }
        else
            count.now = count.destination;
        if (count.now == count.written)
            return;
        count.written = count.now;
        element.score.Value = count.now.ToString();
    }

    private void AnimateFlag(int own, int other)
    {
        // Either both flags are animated or neither is.
        if (!_allyScoreElement.flagAnimator.Exists() || !_enemyScoreElement.flagAnimator.Exists())
            return;
        // Both comparisons are strict, so a draw switches both off.
        _allyScoreElement.flagAnimator.Set(Leads, own > other);
        _enemyScoreElement.flagAnimator.Set(Leads, other > own);
    }

    private void ShowBag(TeamId team)
    {
        if (!_bag.Exists())
            return;
        Character? carrier = null;
        // Takes the first carrier in the list and skips zombies. With no carrier the icon is
        // hidden.
        foreach (Character character in BattleManager.Instance.Characters)
            if (
                character.GetTeamId() != TeamId.ZOMBIE
                && character.picker.OrNull()?.GetItem(PickableItemType.MoneyCase) != null
            )
            {
                carrier = character;
                break;
            }
        _bag.Object.IsActive = carrier != null;
        if (carrier != null)
            _bag.AnchoredPosition =
                carrier.GetTeamId() == team ? _allyScoreElement.bagPosition : _enemyScoreElement.bagPosition;
    }

    private void HideBag()
    {
        if (_bag.Exists())
            _bag.Object.IsActive = false;
    }
}
