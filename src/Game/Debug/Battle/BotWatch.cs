using Game.AI;
using KNet;

namespace Game;

/// <summary>
/// Records the movement of all bots in a battle: paths, time spent standing, walking into walls, and repeated
/// turning.
/// </summary>
public sealed class BotWatch
{
    private const float Pace = 0.15f;

    // Minimum angle of a reversal in degrees, and the time in seconds within which two of them count as wavering.
    private const float AboutTurn = 120;
    private const float WaverTime = 0.7f;

    public sealed class Trail
    {
        public readonly List<Vector3> Points = [];
        public string Name = "";
        public TeamId Team;
        public Vector3 StillAt;
        public float StillFor;
        public float LongestStill;
        public Vector3 LongestStillAt;
        public float PushFor;
        public float LongestPush;
        public Vector3 LongestPushAt;
        public string Doing = "";
        public float Heading;
        public double TurnedBackAt;

        /// <summary>Number of times it wavered on the way to its objective.</summary>
        public int Wavers;

        public override string ToString() =>
            $"{Team} {Name}: still {LongestStill:0.0} s at {LongestStillAt:0.0} ({Doing}), against a wall {LongestPush:0.0} s at {LongestPushAt:0.0}, wavered {Wavers} times";
    }

    public readonly Dictionary<Character, Trail> Trails = [];
    public readonly Dictionary<string, int> Deeds = [];
    private double _next;

    /// <summary>Call this each frame.</summary>
    public void Look()
    {
        if (!BattleManager.Instance.Exists() || NetworkEnviroment.TimeManager.CurrentTime / 1000.0 < _next)
            return;
        _next = NetworkEnviroment.TimeManager.CurrentTime / 1000.0 + Pace;
        foreach (BattleManager.Player player in BattleManager.Instance.Players)
        {
            Character avatar = player.ActiveAvatar;
            if (!Trails.TryGetValue(avatar, out Trail? trail))
                Trails[avatar] = trail = new() { Name = player.name, Team = player.teamId };
            if (avatar.IsDead || player.ActiveAI is not UtilityAIBehaviour ai || ai.AiContext == null)
            {
                trail.StillFor = trail.PushFor = 0;
                trail.Points.Add(new(float.NaN));
                continue;
            }
            string deed = ai.ToString().Replace('\n', ' ');
            Deeds[deed] = Deeds.GetValueOrDefault(deed) + 1;
            Vector3 position = avatar.Object.Position;
            trail.StillFor = Vector3.Distance(position, trail.StillAt) < 0.5f ? trail.StillFor + Pace : 0;
            if (trail.StillFor == 0)
                trail.StillAt = position;
            if (trail.StillFor > trail.LongestStill)
                (trail.LongestStill, trail.LongestStillAt, trail.Doing) = (trail.StillFor, position, deed);
            bool isWalking = avatar.input.input is { speed: not 0 } or { strafe: not 0 };
            bool gotOn =
                trail.Points.Count == 0 || !(Vector3.Distance(position, trail.Points[^1]) < 0.15f * Pace * 5);
            trail.PushFor = isWalking && !gotOn ? trail.PushFor + Pace : 0;
            if (trail.PushFor > trail.LongestPush)
                (trail.LongestPush, trail.LongestPushAt) = (trail.PushFor, position);
            trail.Points.Add(position);
            if (isWalking && ai.MovementAgent.TopAction?.ActionType == AIAction.Type.MoveToObjectivePosition)
                FollowHeading(trail, avatar.input.input);
        }
    }

    private void FollowHeading(Trail trail, PlayerInput input)
    {
        float heading = input.direction + float.RadiansToDegrees(Trig.Atan2(input.strafe, input.speed));
        if (MathF.Abs(Ease.AngleBetween(trail.Heading, heading)) > AboutTurn)
        {
            if (_next - trail.TurnedBackAt < WaverTime)
                trail.Wavers++;
            trail.TurnedBackAt = _next;
        }
        trail.Heading = heading;
    }

    public IEnumerable<string> Report()
    {
        foreach (Trail t in Trails.Values)
            yield return t.ToString();
        foreach ((string deed, int count) in Deeds.OrderByDescending(d => d.Value))
            yield return $"{count * Pace:0} s {deed}";
    }
}
