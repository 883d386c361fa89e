namespace Engine;

/// <summary>The interface through which content files add handlers to a signal.</summary>
public interface ISignal
{
    List<SignalCall> Calls { get; }
}
