using System.Buffers.Binary;
using System.Security.Cryptography;
using System.Text;

public static class MathUtils
{
    public static bool IsNearlyEqual(float a, float b, float eps = 0.0001f) => MathF.Abs(a - b) < eps;

    public static bool IsNearlyZero(float a) => IsNearlyEqual(a, 0);

    public static float ClampToZeroIfNegative(float v) => v <= 0 ? 0 : v;

    public static float DistanceIgnoringHeight(Vector3 a, Vector3 b) =>
        new Vector2(b.X - a.X, b.Z - a.Z).Length();

    public static float DistanceIgnoringHeight(SceneObject? a, SceneObject? b) =>
        a.Exists() && b.Exists() ? DistanceIgnoringHeight(a.Position, b.Position) : 0;

    public static string ToUnderscoreCase(string text)
    {
        if (text.All(char.IsUpper))
            return text.ToLowerInvariant();
        StringBuilder result = new(text.Length + 4);
        for (int i = 0; i < text.Length; i++)
        {
            if (i > 0 && char.IsUpper(text[i]))
                result.Append('_');
            result.Append(char.ToLowerInvariant(text[i]));
        }
        return result.ToString();
    }

    public static string EnumToUnderscoreCase<T>(T value)
        where T : struct, Enum => ToUnderscoreCase(value.ToString());

    public static int HashStringToMD5Int(string text) =>
        BinaryPrimitives.ReadInt32LittleEndian(MD5.HashData(Encoding.UTF8.GetBytes(text)));
}
