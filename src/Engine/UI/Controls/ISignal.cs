namespace Engine;

/// <summary>The part of a signal that a layout fills in.</summary>
public interface ISignal
{
    List<SignalCall> Calls { get; }
}
