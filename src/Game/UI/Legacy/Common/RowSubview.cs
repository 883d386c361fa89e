namespace Game.UI;

/// <summary>A subview of <see cref="SubviewsRow{T,TKind}"/> for one type of data.</summary>
public abstract class RowSubview<TRow, T> : InfiniteScrollItemSubview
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

    /// <summary>By default the list handles the click.</summary>
    protected virtual void OnClick(T data) => base.OnClick();
}
