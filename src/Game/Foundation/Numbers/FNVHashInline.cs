namespace Game;

public static class FNVHashInline
{
    /// <summary>FNV-1 hash over the low byte of each character.</summary>
    public static ulong CalculateFromString(string text)
    {
        ulong hash = FNVHash.FNV64_OFFSETBASIS;
        foreach (char c in text)
            hash = unchecked(hash * FNVHash.FNV64_PRIME) ^ (byte)c;
        return hash;
    }
}
