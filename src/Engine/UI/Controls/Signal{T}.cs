namespace Engine;

/// <summary>A <see cref="Signal"/> with an argument.</summary>
public class Signal<T> : ISignal
{
    private Action<T>[] _handlers = [];

    public List<SignalCall> Calls { get; } = [];

    public void Add(Action<T> handler) => _handlers = [.. _handlers, handler];

    public void Remove(Action<T> handler) => _handlers = Handlers.Without(_handlers, handler);

    /// <summary>Removes the handlers added by code and keeps those of the layout.</summary>
    public void Clear() => _handlers = [];

    public void Raise(T what)
    {
        Action<T>[] handlers = _handlers;
        for (int i = 0; i < Calls.Count; i++)
            Calls[i].Raise(what);
        foreach (Action<T> handler in handlers)
        {
            try
            {
                handler(what);
            }
            catch (Exception e)
            {
                Log.Exception(e, handler.Target as EngineObject);
            }
        }
    }
}
