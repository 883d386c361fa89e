using System.Security.Cryptography;

namespace Game;

/// <summary>FNV hashes, implemented as a .NET <see cref="HashAlgorithm"/>.</summary>
public abstract class FNVHash : HashAlgorithm
{
    public const uint FNV32_PRIME = 16777619;
    public const uint FNV32_OFFSETBASIS = 2166136261;
    public const ulong FNV64_PRIME = 1099511628211;
    public const ulong FNV64_OFFSETBASIS = 14695981039346656037;

    protected FNVHash(int size)
    {
        HashSizeValue = size;
        Initialize();
    }

    protected abstract void Feed(byte value);

    protected override void HashCore(byte[] array, int ibStart, int cbSize)
    {
        for (int i = ibStart; i < ibStart + cbSize; i++)
            Feed(array[i]);
    }
}
