/*
 * Shares the behaviour of the test tabs: the state lives in the tab's data, and both opening the
 * tab and pressing a button end in UpdateTabData, which passes it to Show.
 */
namespace Game.UI2;

public abstract class UiTestScreenTabData : UiTabData
{
    public int state = 1;
}

/// <summary>A test tab that shows the number it was opened with.</summary>
public abstract class UiTestScreenTab<T> : UiTab
    where T : UiTestScreenTabData, new()
{
    [Authored]
    private Text? _labelState;

    public override UiTabData GetDefaultData() => new T();

    public override void UpdateTabData()
    {
        if (CastData<T>() is { } data && _labelState.Exists())
            Show(_labelState, data.state);
    }

    protected virtual void Show(Text label, int state) => label.Value = state.ToString();

    [CalledByContent]
    public void Set1() => Set(1);

    [CalledByContent]
    public void Set2() => Set(2);

    [CalledByContent]
    public void Set3() => Set(3);

    private void Set(int state)
    {
        // Replaces the data rather than only the label, so the number survives hiding and
        // reopening the tab.
        SetTabData(new T { state = state });
        UpdateTabData();
    }
}
