namespace Game;

/// <summary>Colours, signs and names that the screens share.</summary>
public sealed partial class UIConfig : ConfigSingleton<UIConfig>
{
    public Color progressBarFirstValueColor = new(1, 1, 1, 1);
    public Color progressBarSecondValueColor = new(1, 1, 1, 1);
    public string launchSceneName = "LaunchScene";
    public string menuSceneName = "";

    /// <summary>What is left when a match is over.</summary>
    public string emptySceneName = "";

    public string ProgressBarFirstValueColorHex => GetHexColor(progressBarFirstValueColor);
    public string ProgressBarSecondValueColorHex => GetHexColor(progressBarSecondValueColor);

    /// <summary>As the tags of texts take it: #RRGGBBAA.</summary>
    public static string GetHexColor(Color color) =>
        "#" + Part(color.R) + Part(color.G) + Part(color.B) + Part(color.A);

    private static string Part(float value) =>
        ((int)MathF.Round(Math.Clamp(value, 0, 1) * 255)).ToString("X2");
}
