/*
 * Shows kills in a fixed pool of entries that are reused in turn. OnScreenEnable subscribes to the
 * battle's kill trigger; OnKill then fills the oldest entry, moves it to the front of the pool and
 * starts a coroutine that slides the others down one place. Independently of that, UpdateComponent
 * moves the whole list aside while the patch or kill streak message is visible, which their show
 * events report through two flags. It also remembers the followed character, from whose side the
 * names are coloured.
 */
namespace Game.UI.GameScreenComponents;

/// <summary>The kill feed, newest entry on top.</summary>
public sealed class BattleLog : GameScreenComponent
{
    [Authored]
    private UiRect _rectTransform = null!;

    [Authored]
    private BattleLogElement _elementTemplate = null!;

    /// <summary>
    /// The largest number of kills visible together. Must be at least 1, because OnKill takes the
    /// last entry of the pool.
    /// </summary>
    [Authored]
    private int _poolSize = 2;

    /// <summary>Seconds for older entries to move down.</summary>
    [Authored]
    private float _shiftTime = 0.2f;

    [Authored]
    private Curve _shiftCurve = new();

    /// <summary>
    /// Distance between neighbouring entries.
    /// </summary>
    [Authored]
    private float _shiftOffset = 36;

    // Animation that moves the whole list to make room for other messages.
    [Authored]
    private float _offsetSmoothTime = 0.2f;

    [Authored]
    private float _offsetSmoothMaxSpeed = 1000;

    [Authored]
    private PatchInfo? _patchInfo;

    [Authored]
    private Vector2 _patchOffset;

    [Authored]
    private KillStreakInfo? _killStreakInfo;

    [Authored]
    private Vector2 _killStreakOffset;

    /// <summary>Newest first.</summary>
    private readonly List<BattleLogElement> _pool = [];
    /// <summary>
    /// The character followed at the last update. While it is missing, kills aren't logged.
    /// </summary>
    private Character? _lastTarget;
    private Coroutine? _shift;
    private bool _isGameOver;
    private bool _patchShowing;
    private bool _killStreakShowing;
    /// <summary>
    /// Carried from one update to the next by Ease.Damp, so it must not be a local variable.
    /// </summary>
    private Vector2 _offsetSmoothVelocity;
    /// <summary>
    /// The authored position, read in Init before any offset is applied. Offsets are added to it
    /// and not to the current position, so they can't accumulate.
    /// </summary>
    private Vector2 _normalPos;

    public override void Init()
    {
        for (int i = 0; i < _poolSize; i++)
            _pool.Add(_elementTemplate.Clone(_rectTransform.Object));
        foreach (BattleLogElement line in _pool)
            line.Object.IsActive = true;
        if (_patchInfo.Exists())
        {
            _patchInfo.OnShowStarted += _ => _patchShowing = true;
            _patchInfo.OnShowEnded += _ => _patchShowing = false;
        }
        if (_killStreakInfo.Exists())
        {
            _killStreakInfo.OnShowStarted += _ => _killStreakShowing = true;
            _killStreakInfo.OnShowEnded += _ => _killStreakShowing = false;
        }
        _normalPos = _rectTransform.AnchoredPosition;
    }

    public override void OnScreenEnable(Character? target)
    {
        Clear();
        _isGameOver = false;
        _lastTarget = target;
        if (BattleManager.Instance.OrNull()?.KillTrigger.OrNull() is not { } trigger)
            return;
        // The screen can be enabled several times in a battle. Removing the handler first keeps a
        // kill from being logged twice; removing one that isn't there has no effect.
        trigger.OnTrigger -= OnKill;
        trigger.OnTrigger += OnKill;
    }

    public override void OnScreenDisable() => Clear();

    public override void OnGameOver()
    {
        Clear();
        // Makes OnKill ignore kills until the screen is enabled again.
        _isGameOver = true;
    }

    public override void OnBattleLeft() => _lastTarget = null;

    private void Clear()
    {
        _shift?.Stop();
        foreach (BattleLogElement line in _pool)
            line.Hide();
        // Drops the offsets too. The list isn't moved here but glides back in later updates.
        _patchShowing = _killStreakShowing = false;
    }

    public override void UpdateComponent(Character? target, bool immediately)
    {
        // The offsets add up when both messages are visible.
        Vector2 to = _normalPos;
        if (_patchShowing)
            to += _patchOffset;
        if (_killStreakShowing)
            to += _killStreakOffset;
        _rectTransform.AnchoredPosition = Ease.Damp(
            _rectTransform.AnchoredPosition,
            to,
            ref _offsetSmoothVelocity,
            _offsetSmoothTime,
            _offsetSmoothMaxSpeed,
            Clock.Delta
        );
        _lastTarget = target;
    }

    private void OnKill(KNet.AbstractTriggerMessage msg)
    {
        if (_isGameOver || BattleManager.IsTutorial || !_lastTarget.Exists())
            return;
        TriggerKillComponent.TriggerKillMessage kill = (TriggerKillComponent.TriggerKillMessage)msg;
        Character? victim = kill.victim.OrNull();
        // Zombie deaths are dropped silently. A missing victim passes this comparison, because
        // null isn't equal to a team, and is reported below.
        if (victim?.GetTeamId() == TeamId.ZOMBIE)
            return;
        DamageType type = kill.damageDealer.damageType;
        Sprite? icon = UIConfig.Instance.GetDamageTypeSprite(type);
        if (victim == null || !victim.battleLogic.Exists() || icon == null)
        {
            Logger.LogError("Some battle log data is null, skipping it");
            return;
        }
        (string killer, Color color) = Describe(kill.damageDealer.character.OrNull(), type);
        // Takes the oldest entry, even if it is still visible, and makes it the newest. With
        // entries A, B and C the order becomes C, A, B.
        BattleLogElement line = _pool[^1];
        _pool.RemoveAt(_pool.Count - 1);
        _pool.Insert(0, line);
        // Shift doesn't move the first entry, so the reused one has to be put at the top here.
        line.RectTransform.AnchoredPosition = default;
        line.Init(killer, victim.battleLogic.playerName, icon, color, GetNicknameColor(victim));
        _shift?.Stop();
        _shift = Run(Shift());
    }

    /// <summary>
    /// Name and colour of the killer. The order of the checks matters: a helicopter has a fixed
    /// name whoever controls it, and the vehicle and rocket types keep the neutral colour even with
    /// a known dealer. Without a dealer the name is empty, which makes the entry hide its killer
    /// label.
    /// </summary>
    private (string Name, Color Color) Describe(Character? dealer, DamageType type)
    {
        Color color = UIConfig.Instance.battleLogNeutralColor;
        if (type == DamageType.Helicopter)
            return (TextsManager.GetText("gamescreen_helicopter_name"), color);
        if (dealer == null)
            return ("", color);
        string name = dealer.battleLogic.playerName;
        if (type is DamageType.Train or DamageType.Tank or DamageType.PlatformsRocket)
            return (name, color);
        if (dealer.GetTeamId() == TeamId.ZOMBIE)
            return (TextsManager.GetText("gamescreen_zombie_name"), color);
        return (name == "" ? dealer.Object.Name : name, GetNicknameColor(dealer));
    }

    /// <summary>
    /// Colours are relative to the followed character, not to the local player. A spectator
    /// therefore sees allies of the followed character as allies, and the self colour isn't used.
    /// </summary>
    private Color GetNicknameColor(Character? character)
    {
        UIConfig config = UIConfig.Instance;
        if (!character.Exists() || !_lastTarget.Exists() || character.GetTeamId() == TeamId.ZOMBIE)
            return config.battleLogNeutralColor;
        if (character.GetTeamId() != SpectatorManager.GetFriendlyTeam(_lastTarget))
            return config.battleLogEnemyColor;
        return character.battleLogic.isLocal && !LocalSettings.Instance.IsSpectator
            ? config.battleLogSelfColor
            : config.battleLogAllyColor;
    }

    /// <summary>
    /// Computes positions from the index and not from where an entry stands. With an offset of 36,
    /// entry 1 goes from 0 to -36 and entry 2 from -36 to -72. If another kill interrupts the
    /// slide, the entries jump to the places they were heading for and start from there.
    /// </summary>
    private IEnumerator<Wait> Shift()
    {
        for (float timer = 0; timer < _shiftTime; )
        {
            yield return Wait.Frame;
            // The clamp makes the last step evaluate the curve at exactly 1 and then ends the
            // loop.
            timer = Math.Clamp(timer + Clock.Delta, 0, _shiftTime);
            float part = _shiftCurve.Evaluate(timer / _shiftTime);
            for (int i = 1; i < _pool.Count; i++)
            {
                UiRect rect = _pool[i].RectTransform;
                rect.AnchoredPosition = rect.AnchoredPosition with
                {
                    Y = Ease.Lerp(-_shiftOffset * (i - 1), -_shiftOffset * i, part),
                };
            }
        }
    }
}
