namespace Engine;

/// <summary>Moves all animators and clip players, oldest first.</summary>
internal static class Animation
{
    private static readonly List<Animated> Members = [];

    public static void Reset() => Members.Clear();

    public static void Add(Animated member)
    {
        if (!Members.Contains(member))
            Members.Add(member);
    }

    public static void Advance(float seconds) => Run(seconds, false);

    public static void AdvanceStep() => Run(Clock.Step, true);

    private static void Run(float seconds, bool inStep)
    {
        // What joins meanwhile begins at once, like everything that is switched on before the picture is drawn.
        var idle = 0;
        for (var i = 0; i < Members.Count; i++)
        {
            var member = Members[i];
            if (!member.IsRunning)
                idle++;
            else if (member.RunsInSteps == inStep)
                member.AdvanceSafely(seconds);
        }
        if (idle > 0)
            Members.RemoveAll(static m => !m.IsRunning);
    }
}
