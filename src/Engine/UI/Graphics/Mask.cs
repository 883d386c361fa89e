namespace Engine;

/// <summary>Shows what is below it only within its rectangle, rounded as the image on the same object is.</summary>
public class Mask : Component
{
    /// <summary>Whether the graphic of the mask's own object shows.</summary>
    [Authored]
    public bool ShowsGraphic { get; set; } = true;

    /// <summary>Corner radius; below 0 that of the image's style.</summary>
    [Authored]
    public float Radius { get; set; } = -1;

    internal override void Joined() => UiRect.Of(Object);
}
