using System.Numerics;

namespace Engine;

/// <summary>Scales a canvas so that it has about as many units as the reference resolution has pixels.</summary>
[HookOrder(-10000)]
public class CanvasScaler : Component
{
    private Vector2 _fitted;

    [Authored]
    public Vector2 Reference
    {
        get;
        set
        {
            field = value;
            Refit();
        }
    } = new(1600, 900);

    /// <summary>0 matches the width of the reference resolution, 1 its height.</summary>
    [Authored]
    public float MatchHeight
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            Refit();
        }
    }

    /// <summary>Pixels per canvas unit.</summary>
    public float Scale
    {
        get
        {
            Vector2 by = App.ScreenSize / Vector2.Max(Reference, Vector2.One);
            by = Vector2.Max(by, new(0.01f));
            return MathF.Pow(by.X, 1 - MatchHeight) * MathF.Pow(by.Y, MatchHeight);
        }
    }

    /// <summary>Updates the scale, once per frame.</summary>
    protected virtual void Fit()
    {
        if (_fitted == App.ScreenSize)
            return;
        _fitted = App.ScreenSize;
        Refit();
    }

    protected override void OnFrame() => Fit();

    private void Refit() => (Object?.PoseSource as UiRect)?.Touch();
}
