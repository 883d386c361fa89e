using System.Numerics;

namespace Engine;

/// <summary>The playback state of one layer of an animator.</summary>
internal sealed class LayerPlayback(Animator animator, GraphLayer layer)
{
    private const int MostChanges = 60;
    private const double Blink = 1e-6;
    private const float VariantFade = 0.15f;

    private readonly PlayingState[] _playing = new PlayingState[4];
    private int _count;
    private double _seconds;
    private int _changes;

    public GraphLayer Layer => layer;
    public GraphState? Current { get; private set; }
    public float Weight { get; set; } = layer.Weight;

    /// <summary>The weight at the animator's last update, used for the pose.</summary>
    public float ShownWeight { get; private set; } = layer.Weight;

    public ReadOnlySpan<PlayingState> Shown => _playing.AsSpan(0, _count);

    /// <summary>
    /// Advances the layer, through several transitions if they fit, and returns the root motion. Stops early if a
    /// callback restarted the animator.
    /// </summary>
    public Vector3 Advance(double seconds, double[] values)
    {
        ShownWeight = Weight;
        Vector3 way = default;
        if (Current == null)
        {
            if (layer.First == null)
                return way;
            Enter(layer.First, 0, values);
        }
        for (int changes = 0; animator.Holds(values); )
        {
            GraphTransition? next = Next(values, out double wait);
            if (next != null)
            {
                if (++changes > MostChanges)
                {
                    Log.Error(
                        $"Layer '{layer.Name}' has an endless loop of transitions at '{Current?.Name}'",
                        animator
                    );
                    break;
                }
                next.UseTriggers(values);
                Change(next.Target!, next.Fade, values);
                continue;
            }
            if (seconds <= 0)
                break;
            double part = Math.Min(seconds, Math.Max(wait, Blink));
            seconds -= part;
            way += Move(part, values);
        }
        if (_count > 0 && animator.Holds(values))
            Note(ref _playing[_count - 1], values);
        return way;
    }

    /// <summary>Switches to a state regardless of the transitions.</summary>
    public void Change(GraphState to, float fade, double[] values)
    {
        GraphState? from = Current;
        if (from != null)
            CallHooks(from, false);
        if (animator.Holds(values))
            Enter(to, fade, values);
    }

    private void Enter(GraphState state, float fade, double[] values)
    {
        Current = state;
        _seconds = 0;
        _changes++;
        Push(
            new PlayingState
            {
                State = state,
                Clip = state.Choose(state.BySlot < 0 ? 0 : (int)values[state.BySlot]),
                Phase = 0,
                Fade = _count == 0 ? 0 : fade,
            }
        );
        Note(ref _playing[_count - 1], values);
        CallHooks(state, true);
    }

    private void Push(in PlayingState playing)
    {
        if (playing.Fade <= 0)
            _count = 0;
        if (_count == _playing.Length)
        {
            _playing.AsSpan(1).CopyTo(_playing);
            _count--;
        }
        _playing[_count++] = playing;
    }

    private void CallHooks(GraphState state, bool entered)
    {
        foreach (StateHook hook in state.Hooks)
        {
            try
            {
                if (entered)
                    hook.Entered(animator);
                else
                    hook.Left(animator);
            }
            catch (Exception e)
            {
                Log.Exception(e, animator);
            }
        }
    }

    /// <summary>The transition to take now, or the time until one is due if the parameters don't change.</summary>
    private GraphTransition? Next(double[] values, out double wait)
    {
        wait = double.MaxValue;
        foreach (GraphTransition transition in layer.Transitions)
        {
            if (!transition.Holds(Current!, values))
                continue;
            double left = transition.After - _seconds;
            if (transition.AtEnd)
                left = Math.Max(left, UntilEnd(values));
            if (left <= Blink)
                return transition;
            wait = Math.Min(wait, left);
        }
        return null;
    }

    private double UntilEnd(double[] values)
    {
        ref PlayingState playing = ref _playing[_count - 1];
        if (playing.Phase >= 1)
            return 0;
        double rate = Rate(playing, values);
        return rate > 0 ? (1 - playing.Phase) / rate : double.MaxValue;
    }

    private Vector3 Move(double seconds, double[] values)
    {
        GraphState state = Current!;
        if (state.BySlot >= 0)
            Vary(state, (int)values[state.BySlot]);
        _seconds += seconds;
        int first = 0;
        for (int i = 0; i < _count; i++)
        {
            ref PlayingState p = ref _playing[i];
            p.Faded += (float)seconds;
            if (p.Faded >= p.Fade)
                first = i;
            if (i < _count - 1)
                p.Phase += seconds * Rate(p, values);
        }
        // States below a fully faded-in state are no longer visible.
        if (first > 0)
        {
            _playing.AsSpan(first, _count - first).CopyTo(_playing);
            _count -= first;
        }
        ref PlayingState top = ref _playing[_count - 1];
        double from = top.Phase > 0 ? top.Phase : -Blink;
        double to = top.Phase + seconds * Rate(top, values);
        top.Phase = to;

        BoundClip? clip = top.Clip;
        double speed = Speed(state, values);
        Vector3 way;
        if (state.Mix is { } mix)
        {
            Note(ref top, values);
            way = mix.Travel(top.X, top.Y) * (float)(speed * seconds);
            clip = mix.Strongest(top.X, top.Y);
        }
        else
            way = (clip?.Travel ?? default) * (float)(speed * seconds);

        if (clip != null)
        {
            (int changes, int index) = (_changes, 0);
            while (clip.Next(from, to, ref index, out ClipEvent? due))
            {
                ClipEvents.Raise(animator.Object, due);
                if (changes != _changes || !animator.Holds(values))
                    break;
            }
        }
        return way;
    }

    private void Vary(GraphState state, int value)
    {
        BoundClip? clip = state.Choose(value);
        ref PlayingState top = ref _playing[_count - 1];
        if (clip == top.Clip)
            return;
        PlayingState varied = top with { Clip = clip, Fade = VariantFade, Faded = 0 };
        Push(varied);
    }

    private static double Speed(GraphState state, double[] values) =>
        state.SpeedSlot < 0 ? state.Speed : state.Speed * values[state.SpeedSlot];

    /// <summary>Loops of the clip per second.</summary>
    private static double Rate(in PlayingState playing, double[] values)
    {
        double left = playing.State.EndsInSlot < 0 ? 0 : values[playing.State.EndsInSlot];
        if (left > 0)
            return Math.Max(0, 1 - playing.Phase) / left;
        double speed = Math.Max(0, Speed(playing.State, values));
        return playing.State.Mix is { } mix
            ? speed * mix.Rate(playing.X, playing.Y)
            : speed / (playing.Clip?.Length ?? 1);
    }

    private static void Note(ref PlayingState playing, double[] values)
    {
        GraphState state = playing.State;
        if (state.Mix is { } mix)
        {
            playing.X = (float)values[mix.XSlot];
            playing.Y = (float)values[mix.YSlot];
        }
        for (int i = 0; i < state.Bends.Count; i++)
        {
            Bend bend = state.Bends[i];
            playing.Bends[i] = (float)Math.Clamp(values[bend.Slot], -bend.Limit, bend.Limit);
        }
    }
}
