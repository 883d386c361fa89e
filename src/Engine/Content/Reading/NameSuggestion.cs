/*
 * Compares a name with the known ones by edit distance, ignoring case, and returns the closest as
 * the end of an error message, or an empty text if none is close enough.
 */
namespace Engine;

/// <summary>Suggests the correct name for a misspelt one.</summary>
internal static class NameSuggestion
{
    /// <summary>
    /// Exclusive limit: at most two edits are tolerated. The length of the name limits it further,
    /// so a single letter may differ only in case.
    /// </summary>
    private const int Far = 3;

    public static string For(string name, IEnumerable<string> known)
    {
        (string Name, int Distance) best = known
            .Select(k => (Name: k, Distance: Distance(name.ToLowerInvariant(), k.ToLowerInvariant())))
            .Where(k => k.Distance < Math.Min(Far, name.Length))
            .OrderBy(k => k.Distance)
            .FirstOrDefault();
        return best.Name == null ? "" : $"; did you mean '{best.Name}'?";
    }

    private static int Distance(string a, string b)
    {
        // The distance is at least the difference in length, so the table can be skipped; For
        // rejects this result.
        if (Math.Abs(a.Length - b.Length) >= Far)
            return Far;
        int[] row = new int[b.Length + 1];
        for (int j = 0; j <= b.Length; j++)
            row[j] = j;
        for (int i = 1; i <= a.Length; i++)
        {
            int corner = row[0];
            row[0] = i;
            for (int j = 1; j <= b.Length; j++)
            {
                // One row serves for the whole table: corner is the diagonal value of the previous
                // row, row[j] is still from that row, and row[j - 1] is already new. "colr" and
                // "color" give 1.
                int change = corner + (a[i - 1] == b[j - 1] ? 0 : 1);
                corner = row[j];
                row[j] = Math.Min(change, Math.Min(row[j], row[j - 1]) + 1);
            }
        }
        return row[^1];
    }
}
