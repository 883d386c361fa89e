using Game.Meta;

namespace Game.UI;

/// <summary>What several of the older views do alike.</summary>
internal static class ViewTools
{
    /// <summary>Neither without a server nor while it can't be reached can the account be changed there.</summary>
    public static bool IsAccountFixed => LaunchParams.Offline || ServerConnection.Instance.IsUseless;

    /// <summary>Says what is going on until the result is called, or until another message takes its place.</summary>
    public static Action ShowNotice(string message)
    {
        object owner = new();
        UIManager.Instance.ShowDialogMessage(message, owner: owner);
        return () => UI2.DialogMessageScreen.EndPrompt(owner);
    }

    public static string Text(string? key) => TextsManager.GetText(key) ?? "";

    public static string Upper(string key) => Text(key).ToUpperInvariant();

    /// <summary>Whether what one sees of a button takes the pointer.</summary>
    public static void TakePointers(Button? button, bool takes)
    {
        if (button.OrNull()?.Object.Get<Graphic>() is { } graphic)
            graphic.IsTarget = takes;
    }

    /// <summary>Shows or hides a panel that has a canvas of its own.</summary>
    public static void Switch(Canvas panel, bool isOn)
    {
        panel.IsEnabled = isOn;
        panel.Object.Get<Raycaster>()?.IsEnabled = isOn;
    }

    /// <summary>In the colour of its rarity; without a name it is the stock skin.</summary>
    public static void WriteSkin(Text label, string? name, ItemRarity? rarity)
    {
        UIConfig config = UIConfig.Instance;
        label.Value = Text(name ?? config.stockSkinName);
        label.Color = rarity == null ? config.whiteColor : config.GetRarityColorSet(rarity.Value).color;
    }

    /// <summary>Without a picture nothing is shown.</summary>
    public static void ShowSprite(Image? image, Sprite? sprite) => UI2.Part.Show(image, sprite);

    public static void ShowDivision(PlayerProgressionConfig.DivisionIconSet set, Image? icon, Image? back)
    {
        ShowSprite(icon, set.Icon);
        ShowSprite(back, set.iconBack);
    }

    /// <summary>The rating that a division reaches from and to; the highest has no end.</summary>
    public static string GetRange(PlayerProgressionConfig.DivisionIconSet set) =>
        $"{set.lowerRatingLevel} - {(set.isCup ? "..." : set.upperRatingLevel - 1)}";

    /// <summary>A card within another entry, without its prices and buttons.</summary>
    /// <param name="isSeen">Only then it takes a picture.</param>
    public static void ShowReadOnly(InfiniteScrollItemView card, object data, bool isSeen)
    {
        card.DisableInteractiveElements();
        card.SetVisualElementsActive(false);
        card.Data = data;
        card.CanvasEnabled = isSeen;
        card.UpdateView();
    }
}
