using System.Globalization;

namespace Engine;

/// <summary>A transition from one state to another.</summary>
public sealed class GraphTransition
{
    /// <summary>Source state; any state if empty.</summary>
    public string From { get; set; } = "";

    public string To { get; set; } = "";

    /// <summary>
    /// Conditions, all of which must be true: <c>isMounted</c>, <c>!isMounted</c>, <c>altitude > 0.5</c>, also with
    /// &lt; and =.
    /// </summary>
    public List<string> When { get; set; } = [];

    /// <summary>Minimum time in the source state, in seconds.</summary>
    public float After { get; set; }

    /// <summary>Only after the state's clip has ended.</summary>
    public bool AtEnd { get; set; }

    /// <summary>Duration of the cross-fade in seconds.</summary>
    public float Fade { get; set; } = 0.12f;

    internal GraphState? Source { get; private set; }
    internal GraphState? Target { get; private set; }

    private readonly List<(int Slot, char Sign, double Value, bool IsTrigger)> _tests = [];
    private bool _hasTrigger;

    internal void Prepare(AnimatorGraph graph, GraphLayer layer)
    {
        Source = From.Length > 0 ? layer.Find(From) : null;
        Target = layer.Find(To);
        foreach (string text in When)
        {
            string[] parts = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            double value = 0;
            bool isPlain = parts.Length == 1;
            if (
                !isPlain
                && (
                    parts.Length != 3
                    || parts[1] is not (">" or "<" or "=")
                    || !double.TryParse(parts[2], CultureInfo.InvariantCulture, out value)
                )
            )
            {
                Log.Error($"Layer '{layer.Name}': invalid condition '{text}'");
                Target = null;
                return;
            }
            bool isNot = isPlain && parts[0][0] == '!';
            int slot = graph.Slot(isNot ? parts[0][1..] : parts[0]);
            bool trigger = graph.IsTrigger(slot);
            _hasTrigger |= trigger;
            _tests.Add((slot, isPlain ? (isNot ? '=' : '!') : parts[1][0], value, trigger));
        }
    }

    /// <summary>Whether the conditions are met, regardless of the time.</summary>
    internal bool Holds(GraphState current, double[] values)
    {
        if (Target == null || (Source != null ? Source != current : Target == current && !_hasTrigger))
            return false;
        if (From.Length > 0 && Source == null)
            return false;
        foreach ((int slot, char sign, double value, _) in _tests)
        {
            double now = values[slot];
            bool holds = sign switch
            {
                '>' => now > value,
                '<' => now < value,
                '=' => now == value,
                _ => now != value,
            };
            if (!holds)
                return false;
        }
        return true;
    }

    internal void UseTriggers(double[] values)
    {
        if (!_hasTrigger)
            return;
        foreach ((int slot, _, _, bool isTrigger) in _tests)
        {
            if (isTrigger)
                values[slot] = 0;
        }
    }
}
