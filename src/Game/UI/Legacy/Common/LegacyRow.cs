namespace Game.UI;

/// <summary>An entry of an older list: takes data of one kind, and no clicks while a screen is at work.</summary>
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

    /// <summary>None before it is first filled.</summary>
    protected T? Item => Data as T;

    protected abstract void Fill(T data);

    public virtual void OnClick()
    {
        if (!UIManager.Instance.IsBusy)
            RaiseClick();
    }
}
