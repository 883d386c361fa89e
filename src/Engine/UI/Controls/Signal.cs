namespace Engine;

/// <summary>
/// Handlers that a control calls in their order: those of the layout, which stay for good, then those added by code.
/// The list may change while it is called; a change counts from the next time on.
/// </summary>
public sealed class Signal : ISignal
{
    private Action[] _handlers = [];

    public List<SignalCall> Calls { get; } = [];

    public void Add(Action handler) => _handlers = [.. _handlers, handler];

    public void Remove(Action handler) => _handlers = Handlers.Without(_handlers, handler);

    /// <summary>Drops what code added and keeps the handlers of the layout.</summary>
    public void Clear() => _handlers = [];

    public void Raise()
    {
        var handlers = _handlers;
        for (var i = 0; i < Calls.Count; i++)
            Calls[i].Raise(null);
        foreach (var handler in handlers)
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
