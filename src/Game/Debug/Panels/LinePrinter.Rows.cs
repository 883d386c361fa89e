/*
 * Lays out buttons side by side and moves y down when a line is full or the row is complete. A row
 * begins with StartToggleButtons, which sets the width and the expected count, and each button
 * then goes through RowButton. If the number of buttons varies, an ActionButtonsContext supplies
 * the count of an earlier pass, and FinishToggleButtons must close the row.
 */
namespace MetaDebug;

// Rows of buttons with equal widths, which wrap.
public sealed partial class LinePrinter
{
    private int numToggleButtons;
    private int numTotalToggleButtons;

    /// <summary>Buttons per line; 0 to wrap at the end only.</summary>
    private int heightResetToggleCount;
    /// <summary>
    /// Column of the next button. Starting a row does not reset it, so a row that stops in mid-line
    /// must be closed with EndLine or FinishToggleButtons.
    /// </summary>
    private int toggleButtonsLineCounter;
    private float toggleButtonWidth;
    private ActionButtonsContext? _actionButtonsContext;

    public void StartToggleButtons(int n) => StartToggleButtons(n, n);

    public void StartToggleButtons(int n, int numPerLine)
    {
        numToggleButtons = 0;
        numTotalToggleButtons = n;
        heightResetToggleCount = numPerLine;
        // With a width of 600 and 5 buttons per line, each is 117 wide.
        toggleButtonWidth = numPerLine > 0 ? rect.Width / numPerLine - 3 : 0;
    }

    /// <summary>Starts a row that ends with <see cref="FinishToggleButtons"/>.</summary>
    public void StartToggleButtons(ActionButtonsContext ctx, int numPerLine)
    {
        _actionButtonsContext = ctx;
        // Until a pass has been counted, one full line is assumed.
        StartToggleButtons(ctx.N > 0 ? ctx.N : numPerLine, numPerLine);
    }

    public bool ToggleActionButton(string Name)
    {
        _actionButtonsContext?.Add();
        return RowButton(Name, ButtonHeight, ButtonStep);
    }

    public bool ToggleSlimActionButton(string Name)
    {
        _actionButtonsContext?.Add();
        return RowButton(Name, SlimHeight, SlimStep);
    }

    /// <summary>
    /// The caption shows the state before the press, and XOR flips the flag only when the button is
    /// pressed.
    /// </summary>
    public void ToggleBoolButton(string Name, ref bool flag) =>
        flag ^= RowButton((flag ? "Hide " : "Show ") + Name, ButtonHeight, ButtonStep);

    public void ToggleBoolButtonOnOff(string Name, ref bool flag) =>
        flag ^= RowButton((flag ? "[on] " : "[off] ") + Name, ButtonHeight, ButtonStep);

    public void ToggleEnumButton<T>(string Name, ref T value, T changeTo)
        where T : struct, Enum
    {
        bool isChosen = EqualityComparer<T>.Default.Equals(value, changeTo);
        // Pressing the chosen button again assigns the same value, so it cannot be switched off.
        if (RowButton(isChosen ? $"[{Name}]" : Name, ButtonHeight, ButtonStep))
            value = changeTo;
    }

    /// <returns>True if the buttons below this one are visible.</returns>
    public bool FoldingActionButtons(string Name, ref bool drawButtons, ActionButtonsContext? ctx)
    {
        if (ToggleActionButton((drawButtons ? "[-] " : "[+] ") + Name))
        {
            drawButtons = !drawButtons;
            // Makes End discard the old count, as folding changes how many buttons follow.
            ctx?.ButtonCountChanged();
        }
        return drawButtons;
    }

    /// <summary>Ends the last line of a row that has a context.</summary>
    public void FinishToggleButtons(bool slimButtons)
    {
        if (_actionButtonsContext == null)
            return;
        // After a full line RowButton has already moved y, and the column is 0; moving again would
        // leave a gap.
        if (numToggleButtons > 0 && toggleButtonsLineCounter != 0)
        {
            y += slimButtons ? SlimStep : ButtonStep;
            toggleButtonsLineCounter = 0;
        }
        _actionButtonsContext.End();
        // Keeps buttons of later rows from being added to this context.
        _actionButtonsContext = null;
    }

    /// <summary>Ends a row without a context that may contain fewer buttons than announced.</summary>
    public void EndLine()
    {
        if (toggleButtonsLineCounter != 0)
            y += ButtonStep;
        toggleButtonsLineCounter = 0;
    }

    private bool RowButton(string label, float height, float step)
    {
        float x = rect.X + Margin + (toggleButtonWidth + 2) * toggleButtonsLineCounter;
        bool pressed = Overlay.Button(new(x, y, toggleButtonWidth, height), label);
        numToggleButtons++;
        toggleButtonsLineCounter++;
        bool isLineFull = heightResetToggleCount > 0 && numToggleButtons % heightResetToggleCount == 0;
        // A row of 5 with 2 per line wraps after buttons 2, 4 and 5. If the last button also fills
        // its line, y still moves only once.
        if (isLineFull || numToggleButtons == numTotalToggleButtons)
        {
            toggleButtonsLineCounter = 0;
            y += step;
        }
        return pressed;
    }
}
