namespace Engine;

/// <summary>A coroutine: an iterator of <see cref="Wait"/>s that belongs to a component.</summary>
public sealed class Coroutine
{
    private readonly Stack<IEnumerator<Wait>> _bodies = new(1);
    private Wait _wait;
    private long _fromFrame;
    private long _fromStep;
    private double _until;
    private bool _isInStretch;

    internal Coroutine(Component? owner, IEnumerator<Wait>? body)
    {
        Owner = owner;
        if (body != null)
            _bodies.Push(body);
        else
            IsDone = true;
    }

    public bool IsDone { get; private set; }

    internal Component? Owner { get; }

    /// <summary>Stops the coroutine. If it stops itself, it still runs up to its next wait.</summary>
    public void Stop()
    {
        if (IsDone)
            return;
        IsDone = true;
        Owner!.TaskCount--;
        if (!_isInStretch)
            Dispose();
    }

    internal bool WaitsForTask => _wait.Kind == WaitKind.Task;

    internal bool IsReady(WaitKind phase)
    {
        switch (_wait.Kind)
        {
            case WaitKind.EndOfFrame:
            case WaitKind.Step:
                return phase == _wait.Kind
                    && (phase == WaitKind.Step ? Clock.StepCount >= _fromStep : Clock.Frame >= _fromFrame);
        }
        if (phase != WaitKind.Frame)
            return false;
        // A coroutine that waits for a finished one continues in the same frame.
        if (_wait.Kind == WaitKind.Task)
            return ((Coroutine)_wait.With!).IsDone;
        if (Clock.Frame < _fromFrame)
            return false;
        return _wait.Kind switch
        {
            WaitKind.Seconds => Clock.Now >= _until,
            WaitKind.RealSeconds => Clock.Real >= _until,
            WaitKind.Until => Ask((Func<bool>)_wait.With!),
            WaitKind.Loading => ((Loading)_wait.With!).IsDone,
            _ => true,
        };
    }

    /// <summary>Runs up to the next wait.</summary>
    internal void Advance()
    {
        if (_isInStretch || IsDone)
            return;
        _isInStretch = true;
        try
        {
            while (!IsDone)
            {
                IEnumerator<Wait> body = _bodies.Peek();
                if (!body.MoveNext())
                {
                    body.Dispose();
                    _bodies.Pop();
                    if (_bodies.Count > 0)
                        continue;
                    Stop();
                    break;
                }
                if (IsDone)
                    break;
                _wait = body.Current;
                if (_wait.Kind == WaitKind.Inner)
                    _bodies.Push((IEnumerator<Wait>)_wait.With!);
                else if (_wait.Kind != WaitKind.Task || !((Coroutine)_wait.With!).IsDone)
                    break;
            }
        }
        catch (Exception e)
        {
            Log.Exception(e, Owner);
            Stop();
        }
        _isInStretch = false;
        if (IsDone)
        {
            Dispose();
            return;
        }
        _fromFrame =
            _wait.Kind == WaitKind.EndOfFrame && !CoroutineRunner.IsEndOfFrame
                ? Clock.Frame
                : Clock.Frame + 1;
        _fromStep = CoroutineRunner.IsAfterStep ? Clock.StepCount + 1 : Clock.StepCount;
        _until = (_wait.Kind == WaitKind.RealSeconds ? Clock.Real : Clock.Now) + _wait.Time;
    }

    private bool Ask(Func<bool> test)
    {
        try
        {
            return test();
        }
        catch (Exception e)
        {
            Log.Exception(e, Owner);
            Stop();
            return false;
        }
    }

    private void Dispose()
    {
        while (_bodies.TryPop(out IEnumerator<Wait>? body))
        {
            try
            {
                body.Dispose();
            }
            catch (Exception e)
            {
                Log.Exception(e, Owner);
            }
        }
    }
}
