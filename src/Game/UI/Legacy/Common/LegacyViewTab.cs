namespace Game.UI;

/// <summary>A page of an older screen that holds something else than a list of items.</summary>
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
