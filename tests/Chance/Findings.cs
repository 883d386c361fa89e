using Engine;

namespace Chance;

/// <summary>Collects what goes wrong in a run, including logged errors.</summary>
internal sealed class Findings : IDisposable
{
    private readonly Func<string> _describePlace;
    private readonly HashSet<string> _known = [];

    /// <param name="describePlace">Tells where the player is.</param>
    public Findings(Func<string> describePlace)
    {
        _describePlace = describePlace;
        Log.Written += Hear;
    }

    public List<string> All { get; } = [];

    /// <summary>Adds a finding unless it was there before, whatever its details.</summary>
    public void Add(string what, string details = "")
    {
        if (_known.Add(what))
            All.Add($"{Clock.Real:0.0} s, {_describePlace()}: {what}{details}");
    }

    public void Dispose() => Log.Written -= Hear;

    private void Hear(LogEntry line)
    {
        if (line.Kind >= LogKind.Error)
            Add(line.Text);
    }
}
