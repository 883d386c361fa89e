namespace MetaDebug;

/// <summary>Lets a row whose number of buttons changes know that number from the pass before.</summary>
public sealed class ActionButtonsContext
{
    private int n;
    private bool hasCounted;
    private bool resetNextTime;

    /// <summary>0 until a whole pass has been counted.</summary>
    public int N => n;

    public void Add()
    {
        if (!hasCounted)
            n++;
    }

    /// <summary>The row holds other buttons from now on.</summary>
    public void ButtonCountChanged() => resetNextTime = true;

    public void End()
    {
        hasCounted = true;
        if (!resetNextTime)
            return;
        n = 0;
        hasCounted = resetNextTime = false;
    }
}
