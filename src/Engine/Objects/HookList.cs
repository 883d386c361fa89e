namespace Engine;

/// <summary>
/// The running components that override one hook, by hook order, then age. Components added during a pass are called
/// from the next pass on; stopped ones are removed during a pass.
/// </summary>
internal sealed class HookList(Hook hook)
{
    private static readonly Comparison<Component> ByOrder = (a, b) =>
        a.Table.Order != b.Table.Order ? a.Table.Order.CompareTo(b.Table.Order) : a.Age.CompareTo(b.Age);

    private readonly List<Component> _members = [];
    private readonly List<Component> _joining = [];

    public void Join(Component c)
    {
        if ((c.Listed & hook) != 0)
            return;
        c.Listed |= hook;
        _joining.Add(c);
    }

    public void Call(int number = 0)
    {
        if (_joining.Count > 0)
            Merge();
        int gone = 0;
        for (int i = 0; i < _members.Count; i++)
        {
            Component c = _members[i];
            if (c.IsRunning)
                c.Call(hook, null, number);
            else
                gone++;
        }
        if (gone > 0)
            _members.RemoveAll(DropIdle);
    }

    /// <summary>
    /// Forgets stopped components. Needed for hooks that are rarely called, whose lists would keep them in memory.
    /// </summary>
    public void Clean()
    {
        _members.RemoveAll(DropIdle);
        _joining.RemoveAll(DropIdle);
    }

    public void Clear()
    {
        _members.Clear();
        _joining.Clear();
    }

    private bool DropIdle(Component c)
    {
        if (c.IsRunning)
            return false;
        c.Listed &= ~hook;
        return true;
    }

    private void Merge()
    {
        _joining.Sort(ByOrder);
        int from = _members.Count;
        _members.AddRange(_joining);
        _joining.Clear();
        // Most new components are the youngest and already in the right place.
        if (from > 0 && ByOrder(_members[from - 1], _members[from]) > 0)
            _members.Sort(ByOrder);
    }
}
