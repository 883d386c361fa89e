namespace Game.UI;

/// <summary>A tab of a legacy screen that isn't a list of items.</summary>
public abstract class LegacyViewTab : AbstractScreenTab
{
    public override bool HasNewData => false;

    protected override object?[] GetItemsData() => [];

    protected override object?[]? GetActiveItemData(object? item) => null;

    public override void OnDataChanged() { }

    public override IEnumerator<Wait> Show(Action? callback)
    {
        callback?.Invoke();
        yield break;
    }
}
