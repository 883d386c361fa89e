/*
 * Fills a dialog checkbox with a label and a pair of icons, then puts the toggle in its inactive
 * state, so a caller that wants it on must switch it through CustomToggle after SetData.
 */
namespace Game.UI;

/// <summary>A checkbox in a dialog.</summary>
public sealed class DialogToggleElement : FastBehaviour
{
    public struct ElementData
    {
        public string text;

        /// <summary>If null, the default icon is used with the colours below.</summary>
        public Sprite? sprite;
        /// <summary>
        /// Read only when sprite exists; otherwise the authored default colours replace both this
        /// one and disableIconColor.
        /// </summary>
        public Color enableIconColor;
        public Color disableIconColor;
    }

    [Authored]
    private CustomToggle _customToggle = null!;

    [Authored]
    private Sprite? _defaultSprite;

    [Authored]
    private Color _defaultEnableColor = Color.White;

    [Authored]
    private Color _defaultDisableColor = Color.White;

    [Authored]
    private Image _enableIcon = null!;

    [Authored]
    private Image _disableIcon = null!;

    [Authored]
    private Text _textLabel = null!;

    public CustomToggle CustomToggle => _customToggle;

    public void SetData(ElementData data)
    {
        bool isOwn = data.sprite.Exists();
        _textLabel.Value = data.text;
        // Both icons share one sprite, so the colours set below are what tells them apart.
        _enableIcon.Sprite = _disableIcon.Sprite = isOwn ? data.sprite : _defaultSprite;
        _enableIcon.Color = isOwn ? data.enableIconColor : _defaultEnableColor;
        _disableIcon.Color = isOwn ? data.disableIconColor : _defaultDisableColor;
        _customToggle.SetActive(false, true);
    }
}
