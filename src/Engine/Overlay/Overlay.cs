namespace Engine;

/// <summary>
/// Boxes, texts and buttons for developers, drawn anew in each frame from <c>OnOverlay</c>, above everything, in
/// window pixels from the top left. Colours, scale and style hold until the component's pass ends.
/// </summary>
public static class Overlay
{
    /// <summary>Multiplies over everything drawn.</summary>
    public static Color Color { get; set; } = new(1, 1, 1, 1);

    /// <summary>Of labels and captions.</summary>
    public static Color TextColor { get; set; } = new(1, 1, 1, 1);

    /// <summary>Of all that follows, places and clicks included.</summary>
    public static float Scale { get; set; } = 1;

    [Pending("draws a dark pane, with a text at its top")]
    public static void Box(Rect area, string text = "") { }

    /// <summary>A text; in an area of size zero it stands around its point.</summary>
    [Pending("draws a text")]
    public static void Label(Rect area, string text) { }

    /// <summary>True in the one pass in which it was clicked.</summary>
    [Pending("draws a button")]
    public static bool Button(Rect area, string text) => false;

    /// <summary>Gives the text as edited. Fields are known by their place among the fields of the pass.</summary>
    [Pending("draws a text field")]
    public static string TextField(Rect area, string text) => text;

    [Pending("draws a slider")]
    public static float Slider(Rect area, float value, float min, float max) => value;

    [Pending("begins a pass")]
    internal static void Begin() { }

    [Pending("ends a pass")]
    internal static void End() { }
}
