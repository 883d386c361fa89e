namespace Game.UI;

/// <summary>One face of a <see cref="SubviewsRow{T,TKind}"/>: shows its own piece of the row's data.</summary>
public abstract class RowFace<TRow, T> : InfiniteScrollItemSubview
    where TRow : class
    where T : class
{
    private T? _data;

    public sealed override void SetData(InfiniteScrollItemView parentView)
    {
        base.SetData(parentView);
        _data = parentView.Data is TRow row ? Pick(row) : null;
        if (_data != null)
            Show(_data);
    }

    public sealed override void OnClick()
    {
        if (_data != null)
            OnClick(_data);
    }

    protected abstract T? Pick(TRow row);

    protected abstract void Show(T data);

    /// <summary>Unless a face knows better, the list hears of it.</summary>
    protected virtual void OnClick(T data) => base.OnClick();
}
