using KNet;

namespace Game;

/// <summary>Catalogue ids take as many bits as their list has values.</summary>
public static class BinaryStreamEnumExtension
{
    public static bool WriteEnum(this BinaryStream stream, int value, AbstractEnum enumeration) =>
        stream.WriteInt(value, 0, enumeration.countValue - 1);

    public static int ReadEnum(this BinaryStream stream, AbstractEnum enumeration) =>
        stream.ReadInt(0, enumeration.countValue - 1);
}
