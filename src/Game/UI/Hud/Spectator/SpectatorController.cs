/*
 * Builds a row of ten buttons for a spectator, assigns the players of both teams to them and
 * remembers which one is selected. OnScreenEnable creates and fills the buttons, UpdateComponent
 * refreshes them and OnScreenDisable destroys them. Clicks and keys only change _lastTargetIndex;
 * PickTarget turns it into a character. PickTarget reads the selection keys itself, so it has to
 * be called regularly for them to work.
 */
namespace Game.UI.GameScreenComponents;

/// <summary>Lets a spectator choose which player to follow. One button per player, SWAT on the left.</summary>
public sealed class SpectatorController : GameScreenComponent
{
    private const int PerTeam = 5;

    [Authored]
    private SceneObject _controlsRoot = null!;

    [Authored]
    private SpectatorPlayerElement _elementTemplate = null!;

    [Authored]
    private Button _fixedCameraButton = null!;

    [Authored]
    private Image _fixedCameraIndicator = null!;

    [Authored]
    private Image _manualCameraIndicator = null!;

    [Authored]
    private float _padding = 10;

    /// <summary>SWAT's five buttons, then GANG's.</summary>
    private List<SpectatorPlayerElement>? _controls;
    /// <summary>
    /// Position in _controls; -1 until PickTarget or a click sets it.
    /// </summary>
    private int _lastTargetIndex = -1;

    /// <summary>The camera follows its target's direction.</summary>
    public bool IsCameraFixed { get; private set; }

    public override void Init()
    {
        IsCameraFixed = true;
        _fixedCameraButton.Clicked.Add(() => IsCameraFixed = !IsCameraFixed);
    }

    public override void OnScreenEnable(Character? target)
    {
        // For anyone else _controls stays null, which makes UpdateComponent skip the buttons and
        // PickTarget return null.
        if (!LocalSettings.Instance.IsSpectator || !BattleManager.Instance.Exists())
            return;
        _controls ??= MakeButtons();
        // Buttons that get no player below stay empty instead of keeping an earlier one.
        foreach (SpectatorPlayerElement element in _controls)
            element.SetTargets(null);
        int swat = 0,
            gang = 0;
        // A player can have several characters with the same playerIndex; grouping gives them one
        // button together.
        foreach (
            IGrouping<int, Character> avatars in BattleManager.Instance.Characters.GroupBy(c =>
                c.battleLogic.playerIndex
            )
        )
        {
            TeamId team = avatars.First().GetTeamId();
            // SWAT fills positions 0 to 4 and GANG 5 to 9, so the third GANG player gets 7.
            // Players beyond the fifth of a team, and those of other teams, get no button.
            if (team == TeamId.SWAT && swat < PerTeam)
                _controls[swat++].SetTargets([.. avatars]);
            else if (team == TeamId.GANG && gang < PerTeam)
                _controls[PerTeam + gang++].SetTargets([.. avatars]);
        }
        // A button finds its character when it is updated, and the screen needs an initial target.
        foreach (SpectatorPlayerElement element in _controls)
            element.UpdateView(null);
    }

    private List<SpectatorPlayerElement> MakeButtons()
    {
        List<SpectatorPlayerElement> buttons = [];
        for (int i = 0; i < 2 * PerTeam; i++)
        {
            SpectatorPlayerElement element = _elementTemplate.Clone(_controlsRoot);
            element.Object.IsActive = true;
            UiRect rect = element.Object.Get<UiRect>()!;
            // Centres the row on 0: with a width of 100 and a padding of 10 the first button is at
            // -495 and the last at 495.
            rect.AnchoredPosition = new((i - PerTeam + 0.5f) * (rect.Rect.Width + _padding), 0);
            // The lambda needs its own copy. The loop variable is shared by all passes, so every
            // button would select 10 after the loop.
            int index = i;
            element.OnClick += () => _lastTargetIndex = index;
            buttons.Add(element);
        }
        return buttons;
    }

    public override void OnScreenDisable()
    {
        foreach (SpectatorPlayerElement element in _controls ?? [])
            element.Object.Destroy();
        // Makes the next activation build new buttons instead of using the destroyed ones.
        _controls = null;
    }

    public override void UpdateComponent(Character? target, bool immediately)
    {
        bool isSpectator = LocalSettings.Instance.IsSpectator;
        if (isSpectator && Keys.WentDown(Key.Space))
            IsCameraFixed = !IsCameraFixed;
        _fixedCameraButton.Object.IsActive = isSpectator;
        _fixedCameraIndicator.IsEnabled = IsCameraFixed;
        _manualCameraIndicator.IsEnabled = !IsCameraFixed;
        if (_controls == null)
            return;
        foreach (SpectatorPlayerElement element in _controls)
            element.UpdateView(target);
    }

    /// <summary>The character selected by key or button, initially the first player.</summary>
    public Character? PickTarget()
    {
        if (_controls is not { Count: > 0 })
        {
            _lastTargetIndex = -1;
            return null;
        }
        int count = _controls.Count;
        _lastTargetIndex = Math.Max(0, _lastTargetIndex);
        // Adding count keeps the remainder from going negative: from 0 the left key leads to 9,
        // and from 9 the right key to 0.
        if (Keys.WentDown(Key.Left))
            _lastTargetIndex = (count + _lastTargetIndex - 1) % count;
        else if (Keys.WentDown(Key.Right))
            _lastTargetIndex = (_lastTargetIndex + 1) % count;
        else
            for (int digit = 0; digit < count; digit++)
                if (Keys.WentDown(Key.Digit0 + digit))
                {
                    // Keys 1 to 9 select positions 0 to 8, and key 0 selects the last: (0 + 10 -
                    // 1) % 10 = 9.
                    _lastTargetIndex = (digit + count - 1) % count;
                    break;
                }
        // Null if the selected button has no player; the arrow keys don't skip such buttons.
        return _controls[_lastTargetIndex].LastTarget;
    }
}
