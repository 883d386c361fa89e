using Attribute = Game.Meta.UpdateClanRequest.Attribute;

namespace Game.UI;

/// <summary>Applies changes made in the rows of the clan settings.</summary>
internal static class ClanSettingsEdit
{
    /// <summary>
    /// Updates an existing clan on the server. The settings of a new clan are stored until it is created.
    /// </summary>
    public static void Apply(Attribute attribute, Func<Clan.ClanSignature, Clan.ClanSignature> change)
    {
        Clan.ClanSignature signature = change(ClanSettingsScreenTab.ClanSignature);
        if (Clan.IsEmpty)
            ClanSettingsScreenTab.ClanSignature = signature;
        else
            Clan.UpdateClan(attribute, signature);
    }

    /// <param name="title">Localization key of the row's title; the prompt's key has the suffix "_dialog".</param>
    /// <param name="entered">Not called for empty input.</param>
    public static void AskForText(string title, string? old, int limit, Action<string> entered) =>
        UIManager.Instance.ShowEnterMessageDialog(
            title + "_dialog",
            text =>
            {
                if (text != "")
                    entered(text);
                else
                    UIManager.Instance.ShowDialogMessage(
                        TextsManager.GetTextFormat(
                            "clan_settings_edit_validation_failed",
                            TextsManager.GetText(title)
                        )
                    );
            },
            defaultText: old ?? "",
            charsLimit: limit
        );

    /// <summary>Sets up one button of a row of choices.</summary>
    /// <param name="choose">If null, the button is hidden.</param>
    public static void Offer(Button place, Action? choose)
    {
        place.Object.IsActive = choose != null;
        place.Clicked.Clear();
        if (choose != null)
            place.Clicked.Add(choose);
    }

    public static string GetTextOrPrompt(string? text, string prompt) =>
        string.IsNullOrEmpty(text) ? TextsManager.GetText(prompt) : ClansConfig.FixString(text);
}
