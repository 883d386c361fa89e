namespace KNet;

/// <summary>
/// A weak reference to a pooled message. When the message has been released and possibly reused, <see cref="Message"/>
/// is null and <see cref="Release"/> does nothing.
/// </summary>
public readonly struct Held<T>(T message)
    where T : AbstractMessage
{
    private readonly T? _message = message;
    private readonly int _generation = message.Generation;

    public T? Message => _message != null && _message.Generation == _generation ? _message : null;

    public void Release() => Message?.Release();
}
