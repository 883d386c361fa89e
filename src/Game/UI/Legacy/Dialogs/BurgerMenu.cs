/*
 * Opens and closes a menu by moving its entries between two places with staggered coroutines. Init
 * has to run first: it collects the buttons, remembers where they were laid out and hides them.
 * Each entry has its own state, and the menu as a whole counts as open or closed only when AreAll
 * finds the same state in all of them. ShowMenu and HideMenu start a Slide per entry, and Arrive
 * sets the final place, state and interactivity.
 */
namespace Game.UI;

/// <summary>A menu button that slides its entries in and out, one after another.</summary>
public sealed class BurgerMenu : Component
{
    public enum ButtonState
    {
        Transition,
        Visible,
        Hidden,
    }

    public sealed class NavButton
    {
        public ButtonState state;
        public UiRect rectTransform = null!;
        public Vector2 onScreenPosition;
        public Vector2 offScreenPosition;
        public Button button = null!;
    }

    [Authored]
    private Canvas _canvas = null!;

    [Authored]
    private CustomCanvasGroup _backgroundCanvasGroup = null!;

    [Authored]
    private Raycaster _raycaster = null!;

    [Authored]
    private Button _burgerButton = null!;

    /// <summary>Shown if an entry of the menu has something new.</summary>
    [Authored]
    private Image _menuAlert = null!;

    [Authored]
    private UiRect _navigationButtonsParent = null!;

    [Authored]
    private float _slideTime = 0.3f;

    /// <summary>Delay between two entries.</summary>
    [Authored]
    private float _slideDelayTime = 0.1f;

    [Authored]
    private Curve _slideCurve = Curve.Linear(0, 0, 1, 1);

    [Authored]
    private FadeGroup[] _alerts = [];

    /// <summary>Covers the screen; a click outside the menu closes it.</summary>
    [Authored]
    private Button _hideAllButton = null!;

    private NavButton[]? _navButtons;

    public Canvas Canvas => _canvas;

    /// <summary>Called once by the owner.</summary>
    public void Init()
    {
        _burgerButton.Clicked.Add(ToggleMenu);
        List<Button> buttons = [];
        _navigationButtonsParent.Object.GetAll(buttons, Search.Below);
        // The laid-out positions must be read before the first HideMenu moves the entries. The
        // hidden place isn't set here and so stays at (0, 0).
        _navButtons =
        [
            .. buttons.Select(button =>
            {
                UiRect rect = button.Object.Get<UiRect>()!;
                return new NavButton
                {
                    button = button,
                    rectTransform = rect,
                    onScreenPosition = rect.AnchoredPosition,
                };
            }),
        ];
        _hideAllButton.Clicked.Add(() =>
        {
            // While entries are still moving, a click outside does nothing.
            if (AreAll(ButtonState.Visible))
                HideMenu(false);
        });
        // Also sets the states: a new entry starts as Transition, the enum's first value, and
        // ToggleMenu would refuse to act on that.
        HideMenu(true);
    }

    /// <summary>
    /// A mix of states matches none of the checks, so clicks are ignored until the last entry has
    /// arrived.
    /// </summary>
    public void ToggleMenu()
    {
        if (AreAll(ButtonState.Transition) || UIManager.Instance.IsBusy)
            return;
        if (AreAll(ButtonState.Visible))
            HideMenu(false);
        else if (AreAll(ButtonState.Hidden))
            ShowMenu();
    }

    /// <summary>
    /// Switches only the canvas and its clicks; the entries keep their places and states.
    /// </summary>
    public void EnableBurgerMenu(bool enable, bool immediatly)
    {
        _canvas.IsEnabled = _raycaster.IsEnabled = enable;
        if (enable)
            UiElements.SetClickable(_hideAllButton, false);
    }

    public void HideBurgerMenu(bool immediately) => HideMenu(immediately);

    /// <summary>
    /// No method of this class calls it, so the owner must do so when an alert or the canvas
    /// changes.
    /// </summary>
    public void UpdateAlert() =>
        _menuAlert.IsEnabled = _canvas.IsEnabled && Array.Exists(_alerts, alert => alert.Enabled);

    /// <summary>
    /// True for any state if there are no entries, so before Init ToggleMenu stops at its first
    /// check.
    /// </summary>
    private bool AreAll(ButtonState state) =>
        Array.TrueForAll(_navButtons ?? [], button => button.state == state);

    private void ShowMenu()
    {
        if (_navButtons == null)
            return;
        for (int i = 0; i < _navButtons.Length; i++)
            Run(Slide(_navButtons[i], ButtonState.Visible, i * _slideDelayTime));
        UiElements.SetClickable(_hideAllButton, true);
        _backgroundCanvasGroup.SetActive(true);
    }

    /// <summary>
    /// The animated way runs from the last entry to the first: with four entries and a delay of
    /// 0.1, the last starts at once and the first after 0.3 seconds.
    /// </summary>
    private void HideMenu(bool immediatly)
    {
        if (_navButtons == null)
            return;
        if (immediatly)
        {
            // Slides still running would otherwise go on moving the entries after they were
            // placed.
            StopTasks();
            foreach (NavButton button in _navButtons)
                Arrive(button, ButtonState.Hidden);
        }
        else
            for (int i = 0; i < _navButtons.Length; i++)
                Run(Slide(_navButtons[^(i + 1)], ButtonState.Hidden, i * _slideDelayTime));
        UiElements.SetClickable(_hideAllButton, false);
        _backgroundCanvasGroup.SetActive(false);
    }

    private IEnumerator<Wait> Slide(NavButton button, ButtonState target, float delay)
    {
        // Set before the delay, so that an entry waiting for its turn already counts as moving.
        button.state = ButtonState.Transition;
        button.button.IsInteractable = true;
        if (delay > 0)
            yield return Wait.Seconds(delay);
        // Read after the delay, so the slide starts from wherever the entry is by then.
        Vector2 from = button.rectTransform.AnchoredPosition;
        Vector2 to = GetPlace(button, target);
        for (float time = 0; time < _slideTime; )
        {
            yield return Wait.Frame;
            // Capped, so the last step evaluates the curve at exactly 1. With a slide time of 0
            // the loop is skipped and the entry jumps to its place.
            time = Math.Min(time + Clock.Delta, _slideTime);
            button.rectTransform.AnchoredPosition = Vector2.Lerp(
                from,
                to,
                _slideCurve.Evaluate(time / _slideTime)
            );
        }
        // Sets the exact place even if the curve doesn't end at 1.
        Arrive(button, target);
    }

    private static void Arrive(NavButton button, ButtonState state)
    {
        button.rectTransform.AnchoredPosition = GetPlace(button, state);
        button.state = state;
        button.button.IsInteractable = state == ButtonState.Visible;
    }

    private static Vector2 GetPlace(NavButton button, ButtonState state) =>
        state == ButtonState.Visible ? button.onScreenPosition : button.offScreenPosition;
}
