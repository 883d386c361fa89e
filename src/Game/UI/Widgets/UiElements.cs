namespace Game;

/// <summary>Updates UI elements. Null and destroyed elements are skipped: prefabs may leave them out.</summary>
internal static class UiElements
{
    public static void Show(SceneObject? element, bool isShown)
    {
        if (element.Exists())
            element.IsActive = isShown;
    }

    public static void Show(Component? element, bool isShown) => Show(element.OrNull()?.Object, isShown);

    /// <summary>Shows or hides a panel by its canvas, so that its object stays active.</summary>
    public static void ShowCanvas(Canvas panel, bool isShown)
    {
        panel.IsEnabled = isShown;
        panel.Object.Get<Raycaster>()?.IsEnabled = isShown;
    }

    /// <summary>Hides the image if the sprite is null.</summary>
    public static void Show(Image? image, Sprite? sprite)
    {
        if (!image.Exists())
            return;
        image.Sprite = sprite;
        image.IsEnabled = sprite.Exists();
    }

    public static void ShowDivision(PlayerProgressionConfig.DivisionIconSet set, Image? icon, Image? back)
    {
        Show(icon, set.Icon);
        Show(back, set.iconBack);
    }

    public static void Write(Text? text, object? value)
    {
        if (text.Exists())
            text.Value = value?.ToString() ?? "";
    }

    /// <summary>Writes a name that a player chose, without translating it or parsing tags.</summary>
    public static void WriteName(Text? text, string name)
    {
        if (text is LocalizationText caption && caption.Exists())
            caption.ShowAsIs(name);
        else if (text.Exists())
            (text.HasTags, text.Value) = (false, name);
    }

    /// <summary>Writes a skin's name in the colour of its rarity; null is the default skin.</summary>
    public static void WriteSkinName(Text label, string? name, ItemRarity? rarity)
    {
        UIConfig config = UIConfig.Instance;
        label.Value = TextsManager.GetText(name ?? config.stockSkinName);
        label.Color = rarity == null ? config.whiteColor : config.GetRarityColorSet(rarity.Value).color;
    }

    /// <summary>Sets whether the button's own graphic receives pointer events.</summary>
    public static void SetClickable(Button? button, bool isClickable)
    {
        if (button.OrNull()?.Object.Get<Graphic>() is { } graphic)
            graphic.IsTarget = isClickable;
    }

    /// <summary>Scrolls a horizontal list so that the item is in the centre, as far as the list's ends allow.</summary>
    public static void ScrollToCentre(ScrollView view, UiRect item)
    {
        Rect place = SceneObjectUtils.GetRectInParentSpace(item);
        float room = view.Viewport.Rect.Width;
        view.Content.AnchoredPosition = view.Content.AnchoredPosition with
        {
            X = Math.Clamp(
                (room - place.Width) / 2 - place.X,
                Math.Min(room - view.Content.Rect.Width, 0),
                0
            ),
        };
    }

    /// <summary>Plays an effect from its beginning by deactivating and activating its object.</summary>
    public static void Restart(SceneObject? effect)
    {
        Show(effect, false);
        Show(effect, true);
    }
}
