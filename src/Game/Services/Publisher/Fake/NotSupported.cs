namespace Ostrel.Fake;

internal static class NotSupported
{
    /// <summary>A new one each time, as whoever gets it may keep and change it.</summary>
    public static OstrelError Error =>
        new()
        {
            Code = 1000,
            Domain = "ru.dunmere.ostrelservice.authentication",
            Description = "This network is not supported in the editor environment",
        };
}
