namespace Engine;

/// <summary>A sprite, an icon or a panel of the kit; with none of them a plain area in its colour.</summary>
public class Image : Graphic
{
    [Authored]
    public Sprite? Sprite { get; set; }

    /// <summary>A panel, bar or frame of the kit.</summary>
    [Authored]
    public string Style { get; set; } = "";

    /// <summary>An icon of the kit, in place of the sprite.</summary>
    [Authored]
    public string Icon { get; set; } = "";

    [Authored]
    public Fill Fill { get; set; }

    [Authored]
    public float FillAmount { get; set; } = 1;

    [Authored]
    public bool KeepsAspect { get; set; }

    /// <summary>Makes the rectangle as large as the sprite.</summary>
    [Pending("takes the size of the sprite")]
    public void SetNativeSize() { }
}
