using System.Buffers.Binary;

namespace Game;

public sealed class FNV1aHash64() : FNVHash(64)
{
    private ulong _hash;

    public override void Initialize() => _hash = FNV64_OFFSETBASIS;

    protected override void Feed(byte value) => _hash = unchecked((_hash ^ value) * FNV64_PRIME);

    protected override byte[] HashFinal()
    {
        byte[] bytes = new byte[8];
        BinaryPrimitives.WriteUInt64LittleEndian(bytes, _hash);
        return bytes;
    }
}
