using System.Runtime.CompilerServices;

namespace Game;

/// <summary>Flag tests for enums that are based on int.</summary>
public static class EnumUtils
{
    public static bool HasFlags<T>(T mask, T flags)
        where T : unmanaged, Enum => (Bits(mask) & Bits(flags)) == Bits(flags);

    public static bool HasAnyFlag<T>(T mask, T flags)
        where T : unmanaged, Enum => (Bits(mask) & Bits(flags)) != 0;

    private static int Bits<T>(T value)
        where T : unmanaged, Enum => Unsafe.BitCast<T, int>(value);
}
