namespace KNet;

/// <summary>Controls how far the client's battle clock runs behind the server's.</summary>
public sealed class InterpolationDelaySettings
{
    [Authored]
    public float medianValueForImmediateRewind = 1500;

    [Authored]
    public int minAcceptablePacketsCount = 3;

    [Authored]
    public int maxAcceptablePacketsCount = 5;

    [Authored]
    public float deviationCoeff = 1.5f;

    /// <summary>In seconds.</summary>
    [Authored]
    public float rewindDelay = 0.2f;
}
