namespace Engine;

/// <summary>
/// An event of a control. Calls the handlers defined by the layout, which can't be removed, then those added by code.
/// Changes of the list during a call apply from the next call on.
/// </summary>
public sealed class Signal : ISignal
{
    private Action[] _handlers = [];

    public List<SignalCall> Calls { get; } = [];

    public void Add(Action handler) => _handlers = [.. _handlers, handler];

    public void Remove(Action handler) => _handlers = Handlers.Without(_handlers, handler);

    /// <summary>Removes the handlers added by code and keeps those of the layout.</summary>
    public void Clear() => _handlers = [];

    public void Raise()
    {
        Action[] handlers = _handlers;
        for (int i = 0; i < Calls.Count; i++)
            Calls[i].Raise(null);
        foreach (Action handler in handlers)
        {
            try
            {
                handler();
            }
            catch (Exception e)
            {
                Log.Exception(e, handler.Target as EngineObject);
            }
        }
    }
}
