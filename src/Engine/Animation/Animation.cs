namespace Engine;

/// <summary>Advances all animators and clip players, oldest first.</summary>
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
        // Those added during this loop also advance in this frame, so that they are rendered in their first pose.
        int idle = 0;
        for (int i = 0; i < Members.Count; i++)
        {
            Animated member = Members[i];
            if (!member.IsRunning)
                idle++;
            else if (member.RunsInSteps == inStep)
                member.AdvanceSafely(seconds);
        }
        if (idle > 0)
            Members.RemoveAll(static m => !m.IsRunning);
    }
}
