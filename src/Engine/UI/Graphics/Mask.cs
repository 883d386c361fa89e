namespace Engine;

/// <summary>
/// Clips its descendants to its rectangle, with rounded corners if the image on the same object has them.
/// </summary>
public class Mask : Component
{
    /// <summary>Whether the graphic on the mask's own object is visible.</summary>
    [Authored]
    public bool ShowsGraphic { get; set; } = true;

    /// <summary>Corner radius; a negative value means that of the image's style.</summary>
    [Authored]
    public float Radius { get; set; } = -1;

    internal override void Joined() => UiRect.Of(Object);
}
