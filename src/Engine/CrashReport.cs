namespace Engine;

/// <summary>A file in the player's folder that describes to developers the exception that ended the game.</summary>
public static class CrashReport
{
    /// <summary>The path of the report. Before the start the player's folder is not known yet.</summary>
    public static string Place =>
        Path.Combine(Files.Data.Length > 0 ? Files.Data : Path.GetTempPath(), "skirmaro-crash.txt");

    /// <summary>Writes the report, logs the exception and prints the path of the file.</summary>
    public static void Write(Exception e)
    {
        Log.Exception(e);
        try
        {
            File.WriteAllText(
                Place,
                $"Version {App.Version}, {Clock.Utc:u}, {Environment.OSVersion}, {App.Device.Model}\n\n{e}\n"
            );
            Notice.Show($"The game has crashed. A crash report was written to {Place}");
        }
        catch (Exception problem) when (problem is IOException or UnauthorizedAccessException)
        {
            Notice.Show($"The game has crashed, and {Place} can't be written: {problem.Message}");
        }
    }
}
