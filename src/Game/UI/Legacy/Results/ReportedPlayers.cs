namespace Game.UI;

/// <summary>Remembers the last players reported from this device, so that nobody is reported twice.</summary>
internal static class ReportedPlayers
{
    private const string REPORTED_PLAYER = "REPORTED_PLAYER";
    private const string REPORTED_PLAYERS_COUNTER = "REPORTED_PLAYERS_COUNTER";
    private const int Remembered = 50;

    public static bool Contains(string playerId)
    {
        for (int slot = 0; slot < Remembered && Prefs.Has(REPORTED_PLAYER + slot); slot++)
            if (Prefs.GetString(REPORTED_PLAYER + slot) == playerId)
                return true;
        return false;
    }

    /// <summary>Replaces the oldest entry if the list is full.</summary>
    public static void Add(string playerId)
    {
        int count = Math.Max(0, Prefs.GetInt(REPORTED_PLAYERS_COUNTER));
        Prefs.Set(REPORTED_PLAYER + count % Remembered, playerId);
        Prefs.Set(REPORTED_PLAYERS_COUNTER, count + 1);
        Prefs.Save();
    }
}
