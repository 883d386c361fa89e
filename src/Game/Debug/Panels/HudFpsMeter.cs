/*
 * Smooths the real frame time in every frame and draws it with the frame rate and screen size, in
 * a colour that depends on the rate.
 */
using System.Globalization;

namespace Game;

/// <summary>Shows the smoothed frame time and frame rate in the upper right corner.</summary>
public sealed class HudFpsMeter : Component
{
    private static readonly Color Bad = new(1, 0.2f, 0.2f);
    private static readonly Color Middling = new(1, 1, 0.5f);
    private static readonly Color Good = new(0, 1, 0);

    /// <summary>
    /// In seconds. It starts at 0 and approaches the real value from below, so the rate reads too
    /// high at first: with steady frames of 0.02 s the first result is 0.002 s, or 500 fps.
    /// </summary>
    private float _deltaTime;

    /// <summary>Also updated while the meter is hidden.</summary>
    public float FPS => _deltaTime > 0 ? 1 / _deltaTime : 0;

    protected override void OnWake() => Object.KeepAcrossScenes();

    /// <summary>
    /// Moves a tenth of the way to the newest frame time, so a single slow frame shows only weakly.
    /// </summary>
    protected override void OnFrame() => _deltaTime += (Clock.RealDelta - _deltaTime) * 0.1f;

    /// <summary>
    /// The limits belong to the better colour: exactly 10 is Middling and exactly 30 is Good.
    /// </summary>
    public static Color ChooseColor(float fps) =>
        fps < 10 ? Bad
        : fps < 30 ? Middling
        : Good;

    protected override void OnOverlay()
    {
        if (!UIManager.EnableDebugFPS)
            return;
        Vector2 screen = App.ScreenSize;
        Overlay.LabelStyle = new()
        {
            Size = (int)screen.Y * 2 / 100,
            Align = Align.UpperRight,
            Color = ChooseColor(FPS),
        };
        Overlay.Label(
            new(screen.X - 20, 20, 0, 0),
            string.Format(
                CultureInfo.InvariantCulture,
                "{0:0.0} ms ({1:0.} fps), {2:0.}x{3:0.}",
                _deltaTime * 1000,
                FPS,
                screen.X,
                screen.Y
            )
        );
    }
}
