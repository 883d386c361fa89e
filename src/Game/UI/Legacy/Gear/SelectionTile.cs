/*
 * Keeps a tile's texts and its rendered picture in step with its data. Setting Data fills the tile
 * and then renders the picture. Disabling the canvas releases the picture, and enabling it renders
 * it again from the Data still held.
 */
namespace Game.UI;

/// <summary>An item to choose for a preset. Its image is rendered only while the tile is visible.</summary>
public abstract class SelectionTile<T> : LoadoutCustomizationScreenItemView
    where T : class
{
    [Authored]
    protected Picture _view = null!;

    private ModelThumbnail _picture = null!;

    public override object? Data
    {
        get => base.Data;
        set
        {
            base.Data = value;
            if (value is not T data)
                return;
            Fill(data);
            ShowPicture(_picture, data);
        }
    }

    protected abstract void Fill(T data);

    private protected abstract void ShowPicture(ModelThumbnail picture, T data);

    protected override void OnWake()
    {
        base.OnWake();
        _picture = new(_view);
    }

    /// <summary>
    /// The null check covers a tile destroyed before OnWake created the thumbnail.
    /// </summary>
    protected override void OnDestroyed() => _picture?.Release();

    protected override void OnCanvasEnabled()
    {
        if (Data is T data)
            ShowPicture(_picture, data);
    }

    protected override void OnCanvasDisabled() => _picture.Release();
}
