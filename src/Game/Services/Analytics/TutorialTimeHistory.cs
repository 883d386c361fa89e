namespace Game;

/// <summary>Times at which tutorial screens and steps were last reached. Not saved.</summary>
public static class TutorialTimeHistory
{
    private static readonly Dictionary<string, float> History = [];

    static TutorialTimeHistory() => App.Resetting += History.Clear;

    public static void RecordTime(string screen) => History[screen] = (float)Clock.Now;

    public static void RecordTime(UIScreens screen) => RecordTime($"{screen}");

    /// <summary>0 if it was not reached, or after the tutorial.</summary>
    public static float GetTime(string screen) =>
        TutorialConfig.IsMetaTutorialFinished ? 0 : History.GetValueOrDefault(screen);

    public static float GetTime(UIScreens screen) => GetTime($"{screen}");

    /// <summary>Approximate number of seconds since then.</summary>
    public static string GetTimeGroup(string screen) =>
        ((float)Clock.Now - GetTime(screen)) switch
        {
            <= 2 => "0-2",
            <= 5 => "2-5",
            <= 10 => "5-10",
            _ => "∞",
        };

    public static string GetTimeGroup(UIScreens screen) => GetTimeGroup($"{screen}");
}
