namespace KNet;

/// <summary>How far behind the server a client shows the battle.</summary>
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

    /// <summary>Seconds.</summary>
    [Authored]
    public float rewindDelay = 0.2f;
}
