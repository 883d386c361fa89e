using KNet;

namespace Game;

/// <summary>Serializes catalogue ids with the bit width that their list requires.</summary>
public static class BinaryStreamEnumExtension
{
    public static bool WriteEnum(this BinaryStream stream, int value, AbstractEnum enumeration) =>
        stream.WriteInt(value, 0, enumeration.countValue - 1);

    public static int ReadEnum(this BinaryStream stream, AbstractEnum enumeration) =>
        stream.ReadInt(0, enumeration.countValue - 1);
}
