namespace KNet;

/// <summary>
/// A message that somebody keeps for longer. The pools may take it back meanwhile and hand it to
/// others: then it is gone here, and releasing it does nothing.
/// </summary>
public readonly struct Held<T>(T message)
    where T : AbstractMessage
{
    private readonly T? _message = message;
    private readonly int _generation = message.Generation;

    public T? Message => _message != null && _message.Generation == _generation ? _message : null;

    public void Release() => Message?.Release();
}
