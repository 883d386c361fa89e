namespace Game.UI;

/// <summary>Announces maintenance, full size or minimized.</summary>
public sealed class ServiceMessage : Component
{
    public enum State
    {
        Hided,
        Minimized,
        Maximized,
    }

    [Authored]
    private Canvas _canvas = null!;

    [Authored]
    private Raycaster _raycaster = null!;

    [Authored]
    private Button _buttonShow = null!;

    [Authored]
    private Button _buttonHide = null!;

    [Authored]
    private SceneObject _cross = null!;

    /// <summary>Visible while minimized.</summary>
    [Authored]
    private SceneObject _tools = null!;

    [Authored]
    private UiRect _body = null!;

    [Authored]
    private Image _background = null!;

    private State _currentState;
    private bool _initialized;

    public State CurrentState
    {
        get => _currentState;
        set
        {
            Init();
            Apply(value);
        }
    }

    public void Init()
    {
        if (_initialized)
            return;
        _initialized = true;
        _buttonShow.Clicked.Add(() => CurrentState = State.Maximized);
        _buttonHide.Clicked.Add(() => CurrentState = State.Minimized);
        UpdateState(true);
    }

    public void UpdateState(bool maximize) =>
        CurrentState =
            !MaintenanceManager.Instance.HasMaintenance ? State.Hided
            : maximize ? State.Maximized
            : State.Minimized;

    private void Apply(State state)
    {
        bool isFull = state == State.Maximized;
        _canvas.IsEnabled = _raycaster.IsEnabled = state != State.Hided;
        _tools.IsActive = state == State.Minimized;
        _cross.IsActive = _body.Object.IsActive = _background.IsEnabled = isFull;
        UiElements.SetClickable(_buttonHide, isFull);
        UiElements.SetClickable(_buttonShow, state == State.Minimized);
        _currentState = state;
    }
}
