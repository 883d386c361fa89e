namespace Engine;

/// <summary>A whole texture, stretched into the rectangle; also what a camera draws.</summary>
public class Picture : Graphic
{
    [Authored]
    public Texture? Texture
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            Changed();
        }
    }

    /// <summary>The part that shows, 0 to 1 from the lower left.</summary>
    [Authored]
    public Rect Part { get; set; } = new(0, 0, 1, 1);

    internal override float ContentWidth() => Texture.OrNull()?.Width ?? 0;

    internal override float ContentHeight(float width) => Texture.OrNull()?.Height ?? 0;
}
