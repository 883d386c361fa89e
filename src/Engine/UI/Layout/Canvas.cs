namespace Engine;

/// <summary>
/// Renders the UI elements below it while it is enabled. A nested canvas is a part of the outer one that can be
/// hidden separately. Objects below a disabled canvas still run and are laid out.
/// </summary>
public class Canvas : Component
{
    internal static readonly List<Canvas> All = [];

    /// <summary>
    /// Canvases with a higher order are drawn later. A nested canvas with 0 is drawn at its place in the tree.
    /// </summary>
    [Authored]
    public int Order { get; set; }

    /// <summary>Positioned in the game world at its object, facing the camera, in metres.</summary>
    [Authored]
    public bool InWorld { get; set; }

    /// <summary>Fills the window; others are nested or positioned in the game world.</summary>
    internal bool IsRoot => !InWorld && Object.IsInScene && Object.Parent?.PoseSource == null;

    internal float Scale =>
        (Object.PoseSource as UiRect)?.Parts.Scaler is { IsEnabled: true } scaler ? scaler.Scale : 1;

    internal override void Joined()
    {
        All.Add(this);
        UiRect.Of(Object);
    }
}
