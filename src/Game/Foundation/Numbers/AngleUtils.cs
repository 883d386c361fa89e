namespace Utils;

public static class AngleUtils
{
    private const float Turn = 6.2831855f;

    /// <summary>Range 0 to 360, both included.</summary>
    public static float Normalize360(float angle) => Within(angle, 360);

    /// <summary>Range -180 (excluded) to 180 (included).</summary>
    public static float Normalize180(float angle)
    {
        angle = Normalize360(angle);
        return angle > 180 ? angle - 360 : angle;
    }

    public static float Normalize2PI(float angle) => Within(angle, Turn);

    public static float NormalizePI(float angle)
    {
        angle = Normalize2PI(angle);
        return angle > 3.1415927f ? angle - Turn : angle;
    }

    private static float Within(float angle, float turn)
    {
        if (angle >= 0 && angle <= turn)
            return angle;
        if (!float.IsFinite(angle))
            return 0;
        float rest = angle % turn;
        if (angle > 0)
            return rest == 0 ? turn : rest;
        return rest == 0 ? 0 : rest + turn;
    }
}
