/*
 * Follows the started and ended events of the authored components and keeps those that are showing
 * in a sorted list. The entries that share the first one's priority may be on screen together.
 * When a start brings a second priority into play, the weaker side is stopped through
 * OnScreenDisable; when the leading priority runs out, the next one is started again through
 * OnScreenEnable.
 */
namespace Game.UI.GameScreenComponents;

/// <summary>
/// Shows only the components with the highest priority: the others are stopped, and restarted afterwards.
/// </summary>
public sealed class PriorityGroup : Component
{
    public sealed class PriorityGroupElement
    {
        public GameScreenComponent component = null!;

        /// <summary>Lower values come first.</summary>
        public uint priority;
    }

    [Authored]
    private PriorityGroupElement[] _components = [];

    /// <summary>Sorted by priority, then by start time.</summary>
    private readonly List<PriorityGroupElement> _showingElements = [];

    protected override void OnWake()
    {
        foreach (PriorityGroupElement element in _components)
        {
            element.component.OnShowStarted += OnShowStarted;
            element.component.OnShowEnded += OnShowEnded;
        }
    }

    private void OnShowStarted(GameScreenComponent component)
    {
        // A repeated start must not add a second entry, since an end removes only one.
        if (_showingElements.Exists(e => e.component == component))
            return;
        PriorityGroupElement started = new()
        {
            component = component,
            priority = Array.Find(_components, e => e.component == component)?.priority ?? 0,
        };
        // Goes behind entries of equal priority, which keeps them in order of their start.
        int at = _showingElements.FindIndex(e => e.priority > started.priority);
        uint first = _showingElements.Count > 0 ? _showingElements[0].priority : started.priority;
        _showingElements.Insert(at < 0 ? _showingElements.Count : at, started);
        // The larger number loses. If 2 is showing and 1 starts, the entries with 2 are stopped;
        // if 1 is showing and 2 starts, the newcomer itself is stopped.
        if (first != started.priority)
            ForAll(Math.Max(first, started.priority), StopGameScreenComponent);
    }

    private void OnShowEnded(GameScreenComponent component)
    {
        int at = _showingElements.FindIndex(e => e.component == component);
        if (at < 0)
            return;
        uint priority = _showingElements[at].priority;
        _showingElements.RemoveAt(at);
        // With priorities 1, 1, 2, the end of one 1 changes nothing; the end of the other restarts
        // 2.
        if (_showingElements.Count > 0 && _showingElements[0].priority != priority)
            ForAll(_showingElements[0].priority, StartGameScreenComponent);
    }

    /// <summary>Uses a copy, because the callback can change the list.</summary>
    private void ForAll(uint priority, Action<GameScreenComponent> action)
    {
        foreach (PriorityGroupElement element in _showingElements.FindAll(e => e.priority == priority))
            action(element.component);
    }

    /// <summary>
    /// The group knows no target and passes null, so its components must accept that.
    /// </summary>
    public void StartGameScreenComponent(GameScreenComponent component) => component.OnScreenEnable(null);

    public void StopGameScreenComponent(GameScreenComponent component) => component.OnScreenDisable();
}
