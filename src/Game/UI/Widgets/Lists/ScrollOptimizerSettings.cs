namespace Game.UI;

/// <summary>When slow lists come to rest.</summary>
public sealed class ScrollOptimizerSettings : Asset
{
    [Authored]
    private bool _forceStopScrolling = true;

    /// <summary>Canvas units a second from which a list is braked.</summary>
    [Authored]
    private float _stopScrollingThreshold = 50;

    /// <summary>The part of the speed that is taken in a second.</summary>
    [Authored]
    private float _stopScrollingSpeed = 10;

    public bool ForceStopScrolling => _forceStopScrolling;
    public float StopScrollingThreshold => _stopScrollingThreshold;
    public float StopScrollingSpeed => _stopScrollingSpeed;
}
