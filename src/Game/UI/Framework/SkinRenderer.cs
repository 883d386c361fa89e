namespace Game.UI2;

/// <summary>Draws models for screens. A screen borrows one by its type and loses it when it is left.</summary>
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

    /// <summary>The screen that borrowed it was left.</summary>
    public abstract void Disable();
}
