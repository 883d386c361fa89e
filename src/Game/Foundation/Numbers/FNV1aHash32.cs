using System.Buffers.Binary;

namespace Game;

public sealed class FNV1aHash32() : FNVHash(32)
{
    private uint _hash;

    public override void Initialize() => _hash = FNV32_OFFSETBASIS;

    protected override void Feed(byte value) => _hash = unchecked((_hash ^ value) * FNV32_PRIME);

    protected override byte[] HashFinal()
    {
        byte[] bytes = new byte[4];
        BinaryPrimitives.WriteUInt32LittleEndian(bytes, _hash);
        return bytes;
    }
}
