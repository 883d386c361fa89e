/*
 * Keeps a vertical cursor, y, that starts at the top edge of the rectangle. The methods that add a
 * line place their element at the cursor and then move it down by a fixed step, so the order of
 * calls is the order on screen. Label text goes through PrintAt, which draws it or, while
 * SaveLabels is set, stores it. A panel of labels can thus be printed once, measured with
 * GetHeightOfContent, given its area with UpdateRect and shown with DrawLabels. Buttons and text
 * boxes return their input from the same call that draws them.
 */
namespace MetaDebug;

/// <summary>
/// Lays out the elements of a developer panel from top to bottom. A new instance is used for each pass.
/// </summary>
public sealed partial class LinePrinter(Rect rect)
{
    private const float Margin = 5;
    private const float TextHeight = 20;
    /// <summary>
    /// Each step is the element's height plus the gap below it: 22 - 20 leaves 2 after text, 35 -
    /// 30 leaves 5 after a button.
    /// </summary>
    private const float TextStep = 22;
    private const float ButtonHeight = 30;
    private const float ButtonStep = 35;
    private const float SlimHeight = 20;
    private const float SlimStep = 25;

    private readonly List<string> labels = [];

    /// <summary>
    /// Stores labels for <see cref="DrawLabels"/> instead of drawing them, so that a panel can be measured first.
    /// </summary>
    public bool SaveLabels;

    private Rect rect = rect;
    private float y = rect.Y;

    public void Print(string s)
    {
        PrintAt(Margin, s);
        y += TextStep;
    }

    public void Print(string s, Color color)
    {
        // Overlay.Color is shared by whatever is drawn next, so it is put back. A stored label
        // keeps its text only, not this color.
        Color old = Overlay.Color;
        Overlay.Color = color;
        Print(s);
        Overlay.Color = old;
    }

    public string TextBox(string s) => TextBox(s, 1);

    public string TextBox(string s, float widthNormalized) => TextBox(s, widthNormalized, out _);

    /// <param name="isSubmitted">True if Return was pressed in the text box.</param>
    public string TextBox(string s, float widthNormalized, out bool isSubmitted)
    {
        string edited = Overlay.TextField(
            new(rect.X + Margin, y, rect.Width * widthNormalized - Margin, TextHeight),
            s,
            out isSubmitted
        );
        y += TextStep;
        return edited;
    }

    /// <summary>A label above a text box, with a button next to both.</summary>
    public bool TextBoxAndButton(
        string buttonText,
        string inputLabelText,
        ref string inputText,
        float widthNormalized
    )
    {
        // With a rect 200 wide and widthNormalized 0.8, half is 0.4 and width 80: the text box
        // spans 5 to 80 and the button 90 to 160. The button's height is y - top, two text steps
        // or 44, because both calls below have moved y.
        float top = y;
        float half = widthNormalized * 0.5f;
        Print(inputLabelText);
        inputText = TextBox(inputText, half);
        float width = half * rect.Width;
        return Overlay.Button(
            new(rect.X + Margin + width + Margin, top, width - 2 * Margin, y - top),
            buttonText
        );
    }

    public bool Button(string label) => Button(label, 0.5f);

    public bool Button(string label, float normalizedWidth)
    {
        bool pressed = Overlay.Button(
            new(rect.X + Margin, y, rect.Width * normalizedWidth - 2 * Margin, ButtonHeight),
            label
        );
        y += ButtonStep;
        return pressed;
    }

    public bool ButtonPartIndexed(string label, int index, float normalizedWidth, bool addY)
    {
        float width = rect.Width * normalizedWidth;
        // With a rect 400 wide and normalizedWidth 0.5, index 0 spans 5 to 190 and index 1 spans
        // 210 to 395.
        bool pressed = Overlay.Button(
            new(rect.X + Margin + (width + Margin) * index, y, width - 3 * Margin, ButtonHeight),
            label
        );
        // Only the last button of a row should pass true; until then y stays, so that the others
        // share the row.
        if (addY)
            y += ButtonStep;
        return pressed;
    }

    public bool HalfButton1(string label) => ButtonPartIndexed(label, 0, 0.5f, false);

    public bool HalfButton2(string label) => ButtonPartIndexed(label, 1, 0.5f, true);

    public bool ButtonWithTextAfterIt(string btnString, float width, string textToPrint) =>
        ButtonsWithTextAfterIt([btnString], width, textToPrint) == 1;

    /// <returns>Index of the clicked button, starting at 1; 0 for none.</returns>
    public int ButtonsWithTextAfterIt(ReadOnlySpan<string> btnStrings, float width, string textToPrintAfter)
    {
        // With a width of 100, two buttons start at 5 and 110 and the text at 215. Without buttons
        // the text starts at Margin and the result is 0.
        int pressed = 0;
        float x = Margin;
        for (int i = 0; i < btnStrings.Length; i++, x += width + Margin)
            if (Overlay.Button(new(rect.X + x, y, width, TextStep), btnStrings[i]))
                pressed = i + 1;
        PrintAt(x, textToPrintAfter);
        y += TextStep;
        return pressed;
    }

    /// <summary>Draws a background that is darker than a single box.</summary>
    public void DrawBackground()
    {
        // Reaches Margin beyond the rect on each side. It ignores y and covers what is already
        // there, so call it before drawing the content.
        Rect area = new(rect.X - Margin, rect.Y - Margin, rect.Width + 2 * Margin, rect.Height + 2 * Margin);
        Overlay.Box(area);
        Overlay.Box(area);
    }

    public void ClearLabels()
    {
        labels.Clear();
        y = rect.Y;
    }

    public void DrawLabels()
    {
        // Uses one text step per label, whatever stood between them when they were stored. The
        // list is kept for further calls.
        y = rect.Y;
        foreach (string label in labels)
        {
            Overlay.Label(new(rect.X + Margin, y, rect.Width - Margin, TextHeight), label);
            y += TextStep;
        }
    }

    public float GetWidth() => rect.Width;

    public void AddHeight(float h) => y += h;

    public float GetHeightOfContent() => y - rect.Y;

    public void UpdateRect(Rect r)
    {
        // Restarts the cursor at the new top, so read the height of the content before calling
        // this.
        rect = r;
        y = r.Y;
    }

    private void PrintAt(float x, string s)
    {
        if (SaveLabels)
            labels.Add(s);
        else
            Overlay.Label(new(rect.X + x, y, rect.Width - Margin, TextHeight), s);
    }
}
