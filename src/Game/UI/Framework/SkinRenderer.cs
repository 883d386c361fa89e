namespace Game.UI2;

/// <summary>
/// Renders 3D models for the UI. A screen borrows a renderer by type until the player leaves the screen.
/// </summary>
public abstract class SkinRenderer : Component
{
    public enum RendererType
    {
        Character1,
        Character2,
        Character3,
        Character4,
        Weapon,
    }

    [Authored]
    private RendererType _type;

    public RendererType Type => _type;

    /// <summary>Called when the player leaves the screen that borrowed the renderer.</summary>
    public abstract void Disable();
}
