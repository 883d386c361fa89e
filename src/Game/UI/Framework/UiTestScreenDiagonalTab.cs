namespace Game.UI2;

/// <summary>A tab that shows the number it was opened with.</summary>
public sealed class UiTestScreenDiagonalTab : UiTab
{
    public sealed class Data : UiTabData
    {
        public int state = 1;
    }

    [Authored]
    private Text? _labelState;

    public override UiTabData GetDefaultData() => new Data();

    public override void UpdateTabData()
    {
        if (CastData<Data>() is { } data && _labelState.Exists())
            _labelState.Value = data.state.ToString();
    }

    public void Set1() => Set(1);

    public void Set2() => Set(2);

    public void Set3() => Set(3);

    private void Set(int state)
    {
        SetTabData(new Data { state = state });
        UpdateTabData();
    }
}
