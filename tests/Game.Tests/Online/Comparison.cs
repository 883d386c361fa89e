using System.Numerics;
using Host;
using KNet;

namespace Game.Tests.Online;

/// <summary>Compares each frame of a client with the host's state at the battle time that the frame shows.</summary>
internal sealed class Comparison
{
    private const int Step = 15;

    /// <summary>Milliseconds that a new client needs to synchronize its clock and receive its first states.</summary>
    private const int Settling = 2000;

    /// <summary>Milliseconds by which lost packets may delay a change on the client.</summary>
    private const int Patience = 300;

    /// <summary>Milliseconds. After packet loss a client doesn't know when exactly a value changed.</summary>
    private const int Doubt = 6 * Step;

    /// <summary>Metres. A longer step is no movement: the character got into a seat or out of it.</summary>
    private const float LongestStep = 0.3f;

    private List<Moment> _host = [];
    private readonly int[] _recordsAgreed = new int[Moment.RecordTypes.Length];
    private int? _firstShown;

    public readonly record struct Miss(float Distance, int Time, string Name);

    /// <summary>Packets get lost, so that the client may show an object where it was shortly before.</summary>
    public bool HasLoss { get; set; }

    /// <summary>Number of compared positions of characters, missiles, vehicles, items and dead bodies.</summary>
    public int Places { get; private set; }

    /// <summary>The largest distance between an object's positions on client and host.</summary>
    public Miss Worst { get; private set; }

    /// <summary>Scores, health and objects on the client that match no state of the host near that time.</summary>
    public List<string> Disagreements { get; } = [];

    public Moment LastOfHost => _host[^1];
    public Moment LastOfClient { get; private set; } = null!;

    public void Add(IEnumerable<Moment> moments) => _host.AddRange(moments);

    /// <summary>Shares the recorded states of the host.</summary>
    public Comparison ForAnotherClient() => new() { _host = _host, HasLoss = HasLoss };

    /// <summary>Call this when the client has reloaded the world.</summary>
    public void BeginAnew() => _firstShown = null;

    public void Compare(Moment shown)
    {
        LastOfClient = shown;
        _firstShown ??= shown.Time;
        if (shown.Time < _firstShown + Settling)
            Array.Fill(_recordsAgreed, shown.Time);
        if (shown.Time < _firstShown + Settling || shown.Time + Step >= LastOfHost.Time)
            return;
        List<Moment> near = Between(shown.Time - Patience, shown.Time + Doubt);
        if (
            shown.Winner == TeamId.NONE
            && !near.Exists(m => (m.GangScore, m.SwatScore) == (shown.GangScore, shown.SwatScore))
        )
            Disagree($"the score is {shown.GangScore} to {shown.SwatScore}");
        for (int i = 0; i < _recordsAgreed.Length; i++)
            if (near.Exists(m => m.Records[i] == shown.Records[i]))
                _recordsAgreed[i] = shown.Time;
            else if (shown.Time - _recordsAgreed[i] > Settling)
                Disagree($"the states of type {Moment.RecordTypes[i]} differ");
        foreach (Moment.Thing thing in near[0].Things)
            if (shown.Find(thing.Id) == null && near.TrueForAll(m => m.Find(thing.Id) != null))
                Disagree($"{Name(thing.Id)} is missing");
        foreach (Moment.Thing thing in shown.Things)
            Compare(thing, [.. near.Select(m => m.Find(thing.Id)).OfType<Moment.Thing>()]);
    }

    private void Compare(Moment.Thing thing, List<Moment.Thing> ofHost)
    {
        if (ofHost.Count == 0)
            Disagree($"{Name(thing.Id)} should be gone");
        // The client shows a death shortly before the host disables the object.
        else if (thing.Health > 0 && !ofHost.Exists(t => t.Health == thing.Health))
            Disagree($"{Name(thing.Id)} has a health of {thing.Health}, not {ofHost[^1].Health}");
        else if (thing.Gait < ofHost.Min(t => t.Gait) - 0.5f || thing.Gait > ofHost.Max(t => t.Gait) + 0.5f)
            Disagree($"{Name(thing.Id)} moves its legs at {thing.Gait}");
        else if (HostsPlace(thing.Id, LastOfClient.Time) is { } place)
        {
            Places++;
            float distance = Vector3.Distance(place, thing.Place);
            if (HasLoss)
                distance = MathF.Min(distance, ofHost.Min(t => Vector3.Distance(t.Place, thing.Place)));
            if (distance > Worst.Distance)
                Worst = new(distance, LastOfClient.Time, Name(thing.Id));
        }
    }

    private void Disagree(string what) => Disagreements.Add($"{LastOfClient.Time}: {what}");

    /// <summary>Null while the object spawns, despawns or teleports, and for a wreck that fell out of the world.</summary>
    private Vector3? HostsPlace(int id, int time)
    {
        List<Moment.Thing?> track = Between(time - Patience, time + Doubt).ConvertAll(m => m.Find(id));
        foreach ((Moment.Thing? before, Moment.Thing? after) in track.Zip(track.Skip(1)))
            if (
                before is not { } a
                || after is not { } b
                || a.Jumps != b.Jumps
                || b.Place.Y < NetworkEnviroment.Settings.MinWorldBoundary.y
                || a.IsCharacter && Vector3.Distance(a.Place, b.Place) > LongestStep
            )
                return null;
        List<Moment> ends = Between(time, time + Step);
        return Vector3.Lerp(
            ends[0].Find(id)!.Value.Place,
            ends[1].Find(id)!.Value.Place,
            time % Step / (float)Step
        );
    }

    // The first recorded state is that of the host's first step.
    private List<Moment> Between(int from, int to) =>
        _host[(from / Step - 1)..Math.Min(to / Step, _host.Count)];

    private static string Name(int id) => NetworkEnviroment.World.GetObject(id)?.Object.Name ?? $"{id}";
}
