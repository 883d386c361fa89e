namespace Game.UI;

/// <summary>An item of a legacy list with typed data. It ignores clicks while a screen is busy.</summary>
public abstract class LegacyRow<T> : InfiniteScrollItemView
    where T : class
{
    public override object? Data
    {
        get => base.Data;
        set
        {
            base.Data = value;
            if (value is T data)
                Fill(data);
        }
    }

    /// <summary>Null until data is set.</summary>
    protected T? Item => Data as T;

    protected abstract void Fill(T data);

    public virtual void OnClick()
    {
        if (!UIManager.Instance.IsBusy)
            RaiseClick();
    }
}
