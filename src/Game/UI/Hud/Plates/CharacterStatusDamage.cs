namespace Game.UI2;

/// <summary>A damage number that rises above the character.</summary>
public sealed class CharacterStatusDamage : Component
{
    [Authored]
    public Text Text = null!;

    /// <summary>The animated part, inside <see cref="Rect"/>.</summary>
    [Authored]
    public AnimatedRectTransform Animated = null!;

    [Authored]
    public UiRect Rect = null!;
}
