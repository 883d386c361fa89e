using System.Numerics;

namespace Engine;

/// <summary>How much the drawing may cost.</summary>
public static class Quality
{
    /// <summary>Frames a second at most; −1 for no cap.</summary>
    public static int FrameCap { get; set; } = 60;

    /// <summary>0 off, 1 every refresh of the screen, 2 every second one.</summary>
    public static int VerticalSync { get; set; } = 1;

    /// <summary>The finest kind that any light may cast.</summary>
    public static Shadows Shadows { get; set; } = Shadows.Soft;

    public static ShadowDetail ShadowDetail { get; set; } = ShadowDetail.High;

    /// <summary>How far from the camera's aim shadows reach, in metres.</summary>
    public static float ShadowDistance { get; set; } = 60;

    /// <summary>Samples a pixel: 0, 2 or 4.</summary>
    public static int AntiAliasing { get; set; } = 4;

    /// <summary>Lights besides the sun that are reckoned for each pixel.</summary>
    public static int PixelLights { get; set; } = 4;

    /// <summary>The size of the window. Asking for another one takes effect with the next frame.</summary>
    public static Vector2 Resolution { get; set; } = new(1280, 720);

    public static bool IsFullScreen { get; set; }

    /// <summary>Stored for the settings, without an effect.</summary>
    public static int TextureLimit { get; set; }

    /// <summary>Stored for the settings, without an effect.</summary>
    public static int BoneWeights { get; set; } = 4;

    /// <summary>Stored for the settings, without an effect.</summary>
    public static bool HasSoftParticles { get; set; }
}
