/*
 * Drives the update events of FastBehaviour from one component. Each of the three event types has
 * an array whose first count slots are filled without gaps, and every entered component stores its
 * own slot number. Adding appends; removing moves the last entry into the gap, so both take
 * constant time but the calling order is not stable. The engine events OnFrame, OnStep and
 * OnLateFrame walk their array, set the component's time field and then call its method.
 */
namespace Utils;

/// <summary>Calls all subscribed components from three arrays, without allocating.</summary>
public sealed class UpdateManager : SingletonCrossSceneAutoCreate<UpdateManager>
{
    /// <summary>
    /// The arrays never grow: with 65536 components entered, the next Add throws an
    /// IndexOutOfRangeException.
    /// </summary>
    private const int Capacity = 0x10000;

    private int _updatesCount;
    private readonly FastBehaviour?[] _updates = new FastBehaviour?[Capacity];
    private int _fixedUpdatesCount;
    private readonly FastBehaviour?[] _fixedUpdates = new FastBehaviour?[Capacity];
    private int _lateUpdatesCount;
    private readonly FastBehaviour?[] _lateUpdates = new FastBehaviour?[Capacity];

    public void AddUpdate(FastBehaviour a) => Add(_updates, ref _updatesCount, a, ref a.updateIndex);

    public void AddFixedUpdate(FastBehaviour a) =>
        Add(_fixedUpdates, ref _fixedUpdatesCount, a, ref a.fixedUpdateIndex);

    public void AddLateUpdate(FastBehaviour a) =>
        Add(_lateUpdates, ref _lateUpdatesCount, a, ref a.lateUpdateIndex);

    public void RemoveUpdate(FastBehaviour a)
    {
        if (a.updateIndex == -1)
            return;
        // With A, B, C in slots 0 to 2, removing A moves C to slot 0 and sets C's index to 0. If
        // the component is itself the last entry, this assignment hits its own index, so the reset
        // to -1 must come afterwards.
        TakeOut(_updates, ref _updatesCount, a.updateIndex).updateIndex = a.updateIndex;
        a.updateIndex = -1;
    }

    public void RemoveFixedUpdate(FastBehaviour a)
    {
        if (a.fixedUpdateIndex == -1)
            return;
        TakeOut(_fixedUpdates, ref _fixedUpdatesCount, a.fixedUpdateIndex).fixedUpdateIndex =
            a.fixedUpdateIndex;
        a.fixedUpdateIndex = -1;
    }

    public void RemoveLateUpdate(FastBehaviour a)
    {
        if (a.lateUpdateIndex == -1)
            return;
        TakeOut(_lateUpdates, ref _lateUpdatesCount, a.lateUpdateIndex).lateUpdateIndex = a.lateUpdateIndex;
        a.lateUpdateIndex = -1;
    }

    protected override void OnFrame()
    {
        float delta = Clock.Delta;
        // The count is read again on each turn, so a component added during the loop is still
        // called in this pass.
        for (int i = 0; i < _updatesCount; i++)
        {
            FastBehaviour a = _updates[i]!;
            a.deltaTime = delta;
            // Catching per component lets the others run when one throws.
            try
            {
                a.OnUpdateEvent();
            }
            catch (Exception e)
            {
                Logger.LogException(e, a);
            }
        }
    }

    protected override void OnStep()
    {
        float delta = Clock.Step;
        for (int i = 0; i < _fixedUpdatesCount; i++)
        {
            FastBehaviour? a = _fixedUpdates[i];
            // An entry that fails the check is passed over but keeps its slot until
            // RemoveFixedUpdate is called for it.
            if (!a.Exists())
                continue;
            a.fixedDeltaTime = delta;
            try
            {
                a.OnFixedUpdateEvent();
            }
            catch (Exception e)
            {
                Logger.LogException(e, a);
            }
        }
    }

    protected override void OnLateFrame()
    {
        float delta = Clock.Delta;
        for (int i = 0; i < _lateUpdatesCount; i++)
        {
            FastBehaviour a = _lateUpdates[i]!;
            a.deltaTime = delta;
            try
            {
                a.OnLateUpdateEvent();
            }
            catch (Exception e)
            {
                Logger.LogException(e, a);
            }
        }
    }

    private static void Add(FastBehaviour?[] list, ref int count, FastBehaviour a, ref int index)
    {
        // There is no check for duplicates; callers must not add a component that is already
        // entered.
        list[count] = a;
        index = count++;
    }

    /// <summary>Moves the last entry into the gap and returns it, so that the caller can update its index.</summary>
    private static FastBehaviour TakeOut(FastBehaviour?[] list, ref int count, int index)
    {
        FastBehaviour last = list[--count]!;
        list[index] = last;
        // Clearing comes after the move, so it also works when the gap is the last slot, and it
        // stops the array from keeping the component alive.
        list[count] = null;
        return last;
    }
}
