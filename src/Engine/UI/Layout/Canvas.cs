namespace Engine;

/// <summary>
/// Shows the interface below it while it is enabled. Below another canvas it is a part of that one with a switch of
/// its own. Objects under a canvas that is off live on and are laid out.
/// </summary>
public class Canvas : Component
{
    internal static readonly List<Canvas> All = [];

    /// <summary>Higher ones are drawn later. Below another canvas 0 keeps the place in the tree.</summary>
    [Authored]
    public int Order { get; set; }

    /// <summary>Stands in the world at its object's place, facing the camera, in metres.</summary>
    [Authored]
    public bool InWorld { get; set; }

    /// <summary>Fills the window; the others are parts of it or stand in the world.</summary>
    internal bool IsRoot => !InWorld && Object.IsInScene && Object.Parent?.PoseSource == null;

    internal float Scale =>
        (Object.PoseSource as UiRect)?.Parts.Scaler is { IsEnabled: true } scaler ? scaler.Scale : 1;

    internal override void Joined()
    {
        All.Add(this);
        UiRect.Of(Object);
    }
}
