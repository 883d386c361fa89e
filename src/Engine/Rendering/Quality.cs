using System.Numerics;

namespace Engine;

/// <summary>The graphics settings.</summary>
public static class Quality
{
    /// <summary>Maximum frames per second; −1 for no limit. With vertical sync, a faster screen may show more.</summary>
    public static int FrameCap { get; set; }

    /// <summary>0 off, 1 every vertical refresh of the screen, 2 every second one.</summary>
    public static int VerticalSync { get; set; }

    /// <summary>The best shadow quality that lights may use.</summary>
    public static Shadows Shadows { get; set; }

    public static ShadowDetail ShadowDetail { get; set; }

    /// <summary>Distance in metres from the camera's target up to which shadows are rendered.</summary>
    public static float ShadowDistance { get; set; }

    /// <summary>Samples per pixel (MSAA): 0, 2 or 4.</summary>
    public static int AntiAliasing { get; set; }

    /// <summary>Maximum number of lights besides the sun.</summary>
    public static int PixelLights { get; set; }

    /// <summary>The size of the window. A change takes effect in the next frame.</summary>
    public static Vector2 Resolution { get; set; } = new(1280, 720);

    public static bool IsFullScreen { get; set; }

    /// <summary>Only stored for the settings; has no effect.</summary>
    public static int TextureLimit { get; set; }

    /// <summary>Only stored for the settings; has no effect.</summary>
    public static int BoneWeights { get; set; }

    /// <summary>Only stored for the settings; has no effect.</summary>
    public static bool HasSoftParticles { get; set; }

    static Quality()
    {
        Reset();
        App.Resetting += Reset;
    }

    /// <summary>Restores everything except resolution and full screen, which the window sets before the start.</summary>
    private static void Reset()
    {
        FrameCap = 60;
        VerticalSync = 1;
        Shadows = Shadows.Soft;
        ShadowDetail = ShadowDetail.High;
        ShadowDistance = 60;
        AntiAliasing = 4;
        PixelLights = 4;
        TextureLimit = 0;
        BoneWeights = 4;
        HasSoftParticles = false;
    }
}
