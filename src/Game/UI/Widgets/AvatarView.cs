/*
 * Shows a given sprite in one image, and falls back to the sprite that image held at first use,
 * drawn in the tint for empty places.
 */
namespace Game.UI2;

/// <summary>Shows an avatar, or a dimmed placeholder if there is none.</summary>
public class AvatarView : Component
{
    [Authored]
    private Image _avatar = null!;

    [Authored]
    private Color _emptyTint = new(1, 1, 1, 0.4f);

    private Sprite? _defaultSprite;
    private Color _defaultTint;
    private bool _isKnown;

    protected override void OnWake() => Learn();

    /// <summary>
    /// SetData may run before OnWake, so whichever comes first captures the authored look before it
    /// is overwritten.
    /// </summary>
    private void Learn()
    {
        if (_isKnown)
            return;
        _isKnown = true;
        (_defaultSprite, _defaultTint) = (_avatar.Sprite, _avatar.Color);
    }

    public virtual void SetData(Sprite? sprite)
    {
        Learn();
        _avatar.Sprite = sprite ?? _defaultSprite;
        _avatar.Color = sprite.Exists() ? _defaultTint : _emptyTint;
    }
}
