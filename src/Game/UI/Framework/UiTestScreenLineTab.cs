namespace Game.UI2;

/// <summary>A tab that shows its number in a colour.</summary>
public sealed class UiTestScreenLineTab : UiTab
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
        if (CastData<Data>() is not { } data || !_labelState.Exists())
            return;
        _labelState.Value = data.state.ToString();
        if (data.state is >= 1 and <= 3)
            _labelState.Color = new(
                data.state == 1 ? 1 : 0,
                data.state == 2 ? 1 : 0,
                data.state == 3 ? 1 : 0,
                1
            );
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
