namespace Engine;

public static partial class Physics
{
    public const int LayerCount = 32;

    private static readonly uint[] Meets = new uint[LayerCount];

    public static bool LayersCollide(int a, int b) => (Meets[a & 31] & (1u << b)) != 0;

    [Pending("lets resting bodies fall")]
    public static void SetLayersCollide(int a, int b, bool yes)
    {
        if (yes)
        {
            Meets[a & 31] |= 1u << b;
            Meets[b & 31] |= 1u << a;
        }
        else
        {
            Meets[a & 31] &= ~(1u << b);
            Meets[b & 31] &= ~(1u << a);
        }
    }
}
