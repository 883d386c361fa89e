namespace Game.UI2;

/// <summary>A tab of a screen, instantiated from a prefab by its <see cref="UiTabView{T}"/>.</summary>
public abstract class UiTab : FastBehaviour
{
    private readonly ObjectStateKeeper _stateKeeper = new();
    private AbstractScreen2? _parentScreen;
    private bool _isEnabled = true;
    private double _nextUpdateTime;
    private float _tabUpdateInterval;
    private bool _isTimed;
    private UiTabData? _currentData;

    /// <summary>Called once, right after instantiation.</summary>
    public void OnSpawned()
    {
        _stateKeeper.AddInstances<Canvas>(Object);
        _stateKeeper.AddInstances<Raycaster>(Object);
        _stateKeeper.HideElements();
        _currentData = GetDefaultData();
        _isTimed = DoesTabNeedsUpdate(out float interval);
        if (!_isTimed)
            return;
        _tabUpdateInterval = Math.Max(0, interval);
        shouldBeUpdated = true;
        AddEvent(EventType.OnUpdate);
    }

    public virtual void InitTab(AbstractScreen2 parentScreen) => _parentScreen = parentScreen;

    /// <summary>Whether <see cref="OnTabUpdateByTime"/> should be called, and at which interval in seconds.</summary>
    public virtual bool DoesTabNeedsUpdate(out float updateIntervalSec)
    {
        updateIntervalSec = 0;
        return false;
    }

    public virtual UiTabData GetDefaultData() => new();

    /// <summary>Called when the tab is shown and then at a fixed interval.</summary>
    public virtual void OnTabUpdateByTime() { }

    /// <summary>Refreshes the content whenever the tab is shown.</summary>
    public virtual void UpdateTabData() { }

    public virtual void OnTabDisabled() { }

    public void Enable()
    {
        _isEnabled = true;
        _stateKeeper.RestoreInitialState();
        UpdateTabData();
        if (_parentScreen is { isScreenEnabled: true } && _isTimed && shouldBeUpdated)
            OnTabUpdateByTime();
    }

    public virtual void Disable()
    {
        _isEnabled = false;
        _stateKeeper.HideElements();
        OnTabDisabled();
    }

    protected internal override void OnUpdateEvent()
    {
        if (_parentScreen is not { isScreenEnabled: true } || !_isEnabled)
            return;
        if (_tabUpdateInterval > 0)
        {
            if (_nextUpdateTime > Clock.Real)
                return;
            _nextUpdateTime = Clock.Real + _tabUpdateInterval;
        }
        OnTabUpdateByTime();
    }

    public void SetTabData(UiTabData? newData) => _currentData = newData;

    public UiTabData? GetCurrentTabData() => _currentData;

    public T? GetOwnerScreen<T>(bool suppressErrorCast = false)
        where T : AbstractScreen2
    {
        if (_parentScreen is T screen)
            return screen;
        if (_parentScreen != null && !suppressErrorCast)
            Logger.LogError(
                $"Invalid screen cast by {GetType().Name} screen tab. Owner screen is not {typeof(T).Name}"
            );
        return null;
    }

    /// <summary>
    /// The data that the tab was opened with, cast to its own type; the default data if it has another type.
    /// </summary>
    public T? CastData<T>()
        where T : UiTabData
    {
        if (_currentData is T data)
            return data;
        if (_currentData != null)
            Logger.LogError(
                $"Unexpected type of data provided to {GetType().Name} screen tab. Using default data."
            );
        _currentData = GetDefaultData() as T;
        if (_currentData == null)
            Logger.LogError(
                "Default screen tab data (GetDefaultData) does not match tab data type. Tab: "
                    + GetType().Name
            );
        return (T?)_currentData;
    }
}
