namespace Game.UI;

/// <summary>Text formatting shared by the legacy clan screens.</summary>
internal static class ClanTexts
{
    public static string GetName(string name, string? tag, int tagColor) =>
        ClansConfig.FormatClanName(
            name,
            tag,
            ClansConfig.Instance.tagColors.ElementAtOrDefault(tagColor)?.color ?? Color.White
        );

    public static string InGold(string text) => $"<color={UIConfig.Instance.GoldColorHex}>{text}</color>";

    public static string CountMembers(int count, int capacity) =>
        TextsManager.GetTextFormat("clan_screen_members_counter", $"{count} / {capacity}");

    /// <summary>Highlights entries that belong to the local player.</summary>
    public static void Mark(bool isOwn, ReadOnlySpan<Text> texts)
    {
        foreach (Text text in texts)
        {
            text.Color = isOwn ? UIConfig.Instance.goldColor : UIConfig.Instance.whiteColor;
            text.Font = isOwn ? Font.Bold : Font.Regular;
        }
    }
}
