namespace KNet;

/// <summary>
/// A reference to a message that is kept for some time. If all messages are released meanwhile, <see cref="Message"/>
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
