namespace Game.UI;

/// <summary>Shows list items of one data type.</summary>
public abstract class TypedScrollItemView<T> : InfiniteScrollItemView
    where T : notnull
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

    /// <summary>Shows the data. Called whenever it is set.</summary>
    protected abstract void Fill(T data);
}
