namespace MetaDebug;

/// <summary>Remembers the number of buttons in a row from the previous pass, for rows whose number changes.</summary>
public sealed class ActionButtonsContext
{
    private int n;
    private bool hasCounted;
    private bool resetNextTime;

    /// <summary>0 until a complete pass has been counted.</summary>
    public int N => n;

    public void Add()
    {
        if (!hasCounted)
            n++;
    }

    /// <summary>Counts again in the next pass, because the row's buttons have changed.</summary>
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
