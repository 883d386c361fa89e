namespace Engine;

/// <summary>
/// Behaviour of an object. Lifecycle: <c>OnWake</c> once at the first activation, <c>OnEnabled</c>, <c>OnStart</c>
/// before the first step or frame, <c>OnDisabled</c>, <c>OnDestroyed</c>.
/// </summary>
public abstract class Component : EngineObject
{
    private static long _nextAge;

    private bool _isEnabled = true;
    private bool _isStarted;

    protected Component()
    {
        Table = HookTable.Of(GetType());
        Age = _nextAge++;
    }

    public SceneObject Object { get; internal set; } = null!;

    public bool IsEnabled
    {
        get => _isEnabled;
        set
        {
            if (_isEnabled == value)
                return;
            _isEnabled = value;
            if (IsDestroyed || Object == null)
                return;
            if (!value)
                LeaveRun();
            else if (IsWoken && Object.IsActiveInTree)
                EnterRun();
        }
    }

    internal HookTable Table { get; }
    internal long Age { get; }

    /// <summary>The <see cref="HookList"/>s that still contain this component.</summary>
    internal Hook Listed;
    internal int TaskCount;
    internal bool IsWoken { get; private set; }

    /// <summary>Enabled, on an active object.</summary>
    internal bool IsRunning { get; private set; }

    /// <summary>Destroyed before the rest of its tree, as joints are before bodies.</summary>
    internal virtual bool GoesFirst => false;

    /// <summary>Called when the component was added to its object, even if the object is inactive.</summary>
    internal virtual void Joined() { }

    /// <summary>Destroys this component at the end of the frame.</summary>
    public void Remove() => DestructionQueue.Add(this);

    /// <summary>Starts a coroutine and runs it up to its first wait. It ends when the object is deactivated.</summary>
    public Coroutine Run(IEnumerator<Wait> body) => CoroutineRunner.Start(this, body);

    public void StopTasks() => CoroutineRunner.StopAll(this);

    protected virtual void OnWake() { }

    protected virtual void OnEnabled() { }

    protected virtual void OnStart() { }

    protected virtual void OnStep() { }

    protected virtual void OnFrame() { }

    protected virtual void OnLateFrame() { }

    protected virtual void OnDisabled() { }

    protected virtual void OnDestroyed() { }

    protected virtual void OnOverlay() { }

    protected virtual void OnQuit() { }

    protected virtual void OnPaused(bool paused) { }

    protected virtual void OnContactBegin(Contact contact) { }

    protected virtual void OnContactStay(Contact contact) { }

    protected virtual void OnTriggerEnter(Collider other) { }

    protected virtual void OnTriggerStay(Collider other) { }

    protected virtual void OnTriggerExit(Collider other) { }

    protected virtual void OnRootMotion() { }

    protected virtual void OnHands(int layer) { }

    internal bool Hears(Hook hook) => (Table.Hooks & hook) != 0;

    /// <summary>Calls one hook, if the type overrides it. Exceptions are logged.</summary>
    internal void Call(Hook hook, object? with = null, int number = 0)
    {
        if ((Table.Hooks & hook) == 0)
            return;
        try
        {
            switch (hook)
            {
                case Hook.Wake:
                    OnWake();
                    break;
                case Hook.Enabled:
                    OnEnabled();
                    break;
                case Hook.Start:
                    OnStart();
                    break;
                case Hook.Step:
                    OnStep();
                    break;
                case Hook.Frame:
                    OnFrame();
                    break;
                case Hook.LateFrame:
                    OnLateFrame();
                    break;
                case Hook.Disabled:
                    OnDisabled();
                    break;
                case Hook.Destroyed:
                    OnDestroyed();
                    break;
                case Hook.Overlay:
                    Overlay.BeginPass(this);
                    OnOverlay();
                    break;
                case Hook.Quit:
                    OnQuit();
                    break;
                case Hook.Paused:
                    OnPaused(number != 0);
                    break;
                case Hook.ContactBegin:
                    OnContactBegin((Contact)with!);
                    break;
                case Hook.ContactStay:
                    OnContactStay((Contact)with!);
                    break;
                case Hook.TriggerEnter:
                    OnTriggerEnter((Collider)with!);
                    break;
                case Hook.TriggerStay:
                    OnTriggerStay((Collider)with!);
                    break;
                case Hook.TriggerExit:
                    OnTriggerExit((Collider)with!);
                    break;
                case Hook.RootMotion:
                    OnRootMotion();
                    break;
                case Hook.Hands:
                    OnHands(number);
                    break;
            }
        }
        catch (Exception e)
        {
            Log.Exception(e, this);
        }
    }

    internal void WakeOnce()
    {
        if (IsWoken || IsDestroyed)
            return;
        IsWoken = true;
        Call(Hook.Wake);
    }

    internal void EnterRun()
    {
        if (IsRunning || IsDestroyed)
            return;
        IsRunning = true;
        Call(Hook.Enabled);
        if (!IsRunning)
            return;
        if (_isStarted)
            Hooks.Join(this);
        else
            Hooks.JoinStarts(this);
    }

    internal void LeaveRun()
    {
        if (!IsRunning)
            return;
        IsRunning = false;
        Call(Hook.Disabled);
    }

    internal void StartOnce()
    {
        if (!IsRunning || _isStarted)
            return;
        _isStarted = true;
        Call(Hook.Start);
        if (IsRunning)
            Hooks.Join(this);
    }

    /// <summary>Calls the last hooks and marks the component as destroyed.</summary>
    internal void FinishDestruction()
    {
        if (IsDestroyed)
            return;
        LeaveRun();
        StopTasks();
        if (IsWoken)
            Call(Hook.Destroyed);
        IsDestroyed = true;
    }

    internal static void ResetAges() => _nextAge = 0;
}
