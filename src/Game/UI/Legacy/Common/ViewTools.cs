using Game.Meta;

namespace Game.UI;

/// <summary>Helpers shared by legacy views.</summary>
internal static class ViewTools
{
    /// <summary>The account can't be changed offline or without a connection to the server.</summary>
    public static bool IsAccountFixed => LaunchParams.Offline || ServerConnection.Instance.IsUseless;

    /// <summary>Shows a message until the returned callback is invoked or another message replaces it.</summary>
    public static Action ShowNotice(string message)
    {
        object owner = new();
        UIManager.Instance.ShowDialogMessage(message, owner: owner);
        return () => UI2.DialogMessageScreen.EndPrompt(owner);
    }

    public static string Text(string? key) => TextsManager.GetText(key) ?? "";

    public static string Upper(string key) => Text(key).ToUpperInvariant();

    /// <summary>Sets whether the button's graphic is a target for the pointer.</summary>
    public static void TakePointers(Button? button, bool takes)
    {
        if (button.OrNull()?.Object.Get<Graphic>() is { } graphic)
            graphic.IsTarget = takes;
    }

    /// <summary>Shows or hides a panel with a canvas of its own.</summary>
    public static void Switch(Canvas panel, bool isOn)
    {
        panel.IsEnabled = isOn;
        panel.Object.Get<Raycaster>()?.IsEnabled = isOn;
    }

    /// <summary>Shows the name in the colour of the skin's rarity, or the default skin's name.</summary>
    public static void WriteSkin(Text label, string? name, ItemRarity? rarity)
    {
        UIConfig config = UIConfig.Instance;
        label.Value = Text(name ?? config.stockSkinName);
        label.Color = rarity == null ? config.whiteColor : config.GetRarityColorSet(rarity.Value).color;
    }

    /// <summary>Hides the image if there is no sprite.</summary>
    public static void ShowSprite(Image? image, Sprite? sprite) => UI2.Part.Show(image, sprite);

    public static void ShowDivision(PlayerProgressionConfig.DivisionIconSet set, Image? icon, Image? back)
    {
        ShowSprite(icon, set.Icon);
        ShowSprite(back, set.iconBack);
    }

    /// <summary>The division's rating range; the highest one is open-ended.</summary>
    public static string GetRange(PlayerProgressionConfig.DivisionIconSet set) =>
        $"{set.lowerRatingLevel} - {(set.isCup ? "..." : set.upperRatingLevel - 1)}";

    /// <summary>Shows a card inside another item, without prices and buttons.</summary>
    /// <param name="isSeen">If false, the card doesn't render its image.</param>
    public static void ShowReadOnly(InfiniteScrollItemView card, object data, bool isSeen)
    {
        card.DisableInteractiveElements();
        card.SetVisualElementsActive(false);
        card.Data = data;
        card.CanvasEnabled = isSeen;
        card.UpdateView();
    }
}
