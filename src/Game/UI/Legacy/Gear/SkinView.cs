/*
 * Draws a weapon skin in one of three states: random, known or absent. SetData picks the state and
 * colors, and Show turns on the one image that fits the skin's visual type. Show is static, and
 * skin rows also call it with their own images.
 */
namespace Game.UI;

/// <summary>Shows a weapon skin on a card; a random skin is shown as a question mark.</summary>
public sealed class SkinView : Component
{
    public sealed class SkinElement
    {
        public WeaponSkinData.VisualType type;
        public Image view = null!;
    }

    /// <summary>One image for each visual type.</summary>
    [Authored]
    private SkinElement[] _elements = [];

    [Authored]
    private Image _border = null!;

    [Authored]
    private Text _nameLabel = null!;

    [Authored]
    private Image _nameBack = null!;

    [Authored]
    private Image _randomSkinImage = null!;

    public void SetData(WeaponSkinData? skin, bool random)
    {
        // With neither a skin nor the random flag the whole card is hidden.
        Object.IsActive = random || skin != null;
        // Random wins over a given skin: passing null leaves every type image off.
        Show(_elements, random ? null : skin);
        _randomSkinImage.IsEnabled = random;
        if (random)
        {
            _nameLabel.Value = "???";
            _nameLabel.Color = Color.Black;
            _randomSkinImage.Color = _border.Color = _nameBack.Color = UIConfig.Instance.goldColor;
        }
        else if (skin != null)
        {
            UIConfig.RarityColorSet look = UIConfig.Instance.GetRarityColorSet(skin.rarity);
            (_border.Color, _nameLabel.Color, _nameBack.Color) = (look.color, look.textColor, look.backColor);
            _nameLabel.Value = TextsManager.GetText(skin.name);
        }
    }

    internal static void Show(SkinElement[] elements, WeaponSkinData? skin)
    {
        // The last skin may have used another type, so all go off first.
        foreach (SkinElement element in elements)
            element.view.IsEnabled = false;
        // The first match wins; without one nothing is shown, and a skin without a sprite gets the
        // Spray image.
        if (skin != null && Array.Find(elements, e => e.type == skin.visualType) is { } place)
            UiElements.Show(place.view, skin.Sprite ?? UiKit.Sprite("Spray"));
    }
}
