namespace Game.UI;

/// <summary>An item of a legacy list with typed data. It ignores clicks while a screen is busy.</summary>
public abstract class LegacyRow<T> : TypedScrollItemView<T>
    where T : class
{
    /// <summary>Null until data is set.</summary>
    protected T? Item => Data as T;

    public virtual void OnClick()
    {
        if (!UIManager.Instance.IsBusy)
            RaiseClick();
    }
}
