/*
 * Connects a component's virtual event methods to their sources. AddEvent records interest in an
 * event type. The three update events go through UpdateManager: flags remember the choice, and
 * OnEnabled and OnDisabled enter and remove the component accordingly. Animator, collision and
 * trigger events instead use a forwarding component added to the same object, whose callback is
 * the matching virtual method. A subclass therefore overrides the event method, calls AddEvent in
 * OnWake after the base method, and leaves the rest to the lifecycle methods here.
 */
namespace Utils;

/// <summary>
/// Base class of most components: subscribes to the update events it needs, and is called only while enabled. Overrides
/// of lifecycle methods must call the base method.
/// </summary>
public abstract class FastBehaviour : Component
{
    public enum EventType
    {
        OnAnimatorIK,
        OnAnimatorMove,
        OnCollisionEnter,
        OnCollisionStay,
        OnTriggerEnter,
        OnTriggerStay,
        OnTriggerExit,
        OnUpdate,
        OnFixedUpdate,
        OnLateUpdate,
    }

    public SceneObject cachedTransform = null!;

    /// <summary>Duration of this frame in seconds, set before each frame and late-frame event.</summary>
    public float deltaTime;

    /// <summary>Duration of a physics step in seconds, set before each step event.</summary>
    public float fixedDeltaTime;

    /// <summary>
    /// Follows the enabled state and tells AddEvent whether to subscribe at once or leave it to
    /// OnEnabled.
    /// </summary>
    public bool shouldBeUpdated;

    /// <summary>
    /// Positions in the arrays of UpdateManager, which writes them; -1 means not entered. They make
    /// removal possible without a search.
    /// </summary>
    internal int updateIndex = -1;
    internal int fixedUpdateIndex = -1;
    internal int lateUpdateIndex = -1;
    /// <summary>
    /// These outlast a disable, so that enabling the component again restores its subscriptions.
    /// </summary>
    private bool _isUpdate;
    private bool _isFixedUpdate;
    private bool _isLateUpdate;

    /// <summary>
    /// An override that skips the base call leaves cachedTransform null.
    /// </summary>
    protected override void OnWake() => cachedTransform = Object;

    protected override void OnStart() { }

    protected override void OnEnabled()
    {
        shouldBeUpdated = true;
        if (_isUpdate)
            UpdateManager.Instance.AddUpdate(this);
        if (_isFixedUpdate)
            UpdateManager.Instance.AddFixedUpdate(this);
        if (_isLateUpdate)
            UpdateManager.Instance.AddLateUpdate(this);
    }

    protected override void OnDisabled()
    {
        shouldBeUpdated = false;
        // Without a manager there is no array to leave, and returning here avoids touching
        // Instance.
        if (!UpdateManager.Exists)
            return;
        if (_isUpdate)
            UpdateManager.Instance.RemoveUpdate(this);
        if (_isFixedUpdate)
            UpdateManager.Instance.RemoveFixedUpdate(this);
        if (_isLateUpdate)
            UpdateManager.Instance.RemoveLateUpdate(this);
    }

    protected override void OnDestroyed() { }

    protected internal virtual void OnUpdateEvent() { }

    protected internal virtual void OnFixedUpdateEvent() { }

    protected internal virtual void OnLateUpdateEvent() { }

    protected internal virtual void OnAnimatorIKEvent(int layerIndex) { }

    protected internal virtual void OnAnimatorMoveEvent() { }

    protected internal virtual void OnCollisionEnterEvent(Contact collision) { }

    protected internal virtual void OnCollisionStayEvent(Contact collision) { }

    protected internal virtual void OnTriggerEnterEvent(Collider other) { }

    protected internal virtual void OnTriggerStayEvent(Collider other) { }

    protected internal virtual void OnTriggerExitEvent(Collider other) { }

    /// <summary>
    /// Subscribes for the component's lifetime. Call it once per event type, preferably in <c>OnWake</c>.
    /// </summary>
    public void AddEvent(EventType type)
    {
        switch (type)
        {
            case EventType.OnAnimatorIK:
                // The delegate binds to the most derived override, so the forwarder calls the
                // subclass's method directly.
                Object.Add<OnAnimatorIKEvent>().callback = OnAnimatorIKEvent;
                break;
            case EventType.OnAnimatorMove:
                Object.Add<OnAnimatorMoveEvent>().callback = OnAnimatorMoveEvent;
                break;
            case EventType.OnCollisionEnter:
                Object.Add<OnCollisionEnterEvent>().callback = OnCollisionEnterEvent;
                break;
            case EventType.OnCollisionStay:
                Object.Add<OnCollisionStayEvent>().callback = OnCollisionStayEvent;
                break;
            case EventType.OnTriggerEnter:
                Object.Add<OnTriggerEnterEvent>().callback = OnTriggerEnterEvent;
                break;
            case EventType.OnTriggerStay:
                Object.Add<OnTriggerStayEvent>().callback = OnTriggerStayEvent;
                break;
            case EventType.OnTriggerExit:
                Object.Add<OnTriggerExitEvent>().callback = OnTriggerExitEvent;
                break;
            case EventType.OnUpdate:
                _isUpdate = true;
                // In OnWake the component is not yet marked as enabled, so only the flag is set
                // and OnEnabled subscribes later. Once enabled it must be entered here. A second
                // call would then enter it twice, while its index remembers just the later slot.
                if (shouldBeUpdated)
                    UpdateManager.Instance.AddUpdate(this);
                break;
            case EventType.OnFixedUpdate:
                _isFixedUpdate = true;
                if (shouldBeUpdated)
                    UpdateManager.Instance.AddFixedUpdate(this);
                break;
            case EventType.OnLateUpdate:
                _isLateUpdate = true;
                if (shouldBeUpdated)
                    UpdateManager.Instance.AddLateUpdate(this);
                break;
        }
    }
}
