using Game.UI;

namespace Game.UI2;

/// <summary>A number that rises from whoever was hurt.</summary>
public sealed class CharacterStatusDamage : Component
{
    [Authored]
    public Text Text = null!;

    /// <summary>Its flight, within <see cref="Rect"/>.</summary>
    [Authored]
    public AnimatedRectTransform Animated = null!;

    [Authored]
    public UiRect Rect = null!;
}
