namespace Game.UI;

/// <summary>A tab of the result: no list of items, only what the match says.</summary>
public abstract class GameResultTab : AbstractScreenTab
{
    public override bool HasNewData => false;

    public abstract void SetData(Meta.MatchDoneEvent data);

    protected override object?[] GetItemsData() => [];

    protected override object?[]? GetActiveItemData(object? item) => null;

    public override void OnDataChanged() { }

    public override void UpdateTab() { }

    public override IEnumerator<Wait> Show(Action? callback)
    {
        yield return Wait.Frame;
    }
}
