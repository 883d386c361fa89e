namespace Game.UI;

/// <summary>When to stop lists that scroll slowly.</summary>
public sealed class ScrollOptimizerSettings : Asset
{
    [Authored]
    private bool _forceStopScrolling = true;

    /// <summary>Lists slower than this, in canvas units per second, are stopped.</summary>
    [Authored]
    private float _stopScrollingThreshold = 50;

    /// <summary>Fraction of the speed that is removed per second.</summary>
    [Authored]
    private float _stopScrollingSpeed = 10;

    public bool ForceStopScrolling => _forceStopScrolling;
    public float StopScrollingThreshold => _stopScrollingThreshold;
    public float StopScrollingSpeed => _stopScrollingSpeed;
}
