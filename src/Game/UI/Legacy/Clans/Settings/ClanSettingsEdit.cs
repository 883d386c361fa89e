using Attribute = Game.Meta.UpdateClanRequest.Attribute;

namespace Game.UI;

/// <summary>How the rows of a clan's settings change what they show.</summary>
internal static class ClanSettingsEdit
{
    /// <summary>A clan that exists learns of it at once; for a new one it is kept.</summary>
    public static void Apply(Attribute attribute, Func<Clan.ClanSignature, Clan.ClanSignature> change)
    {
        Clan.ClanSignature signature = change(ClanSettingsScreenTab.ClanSignature);
        if (Clan.IsEmpty)
            ClanSettingsScreenTab.ClanSignature = signature;
        else
            Clan.UpdateClan(attribute, signature);
    }

    /// <param name="title">Key of the row's title; that of the request ends in "_dialog".</param>
    /// <param name="entered">Not called for an empty line.</param>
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
                            ViewTools.Text(title)
                        )
                    );
            },
            defaultText: old ?? "",
            charsLimit: limit
        );

    /// <summary>One of several places on a row of choices.</summary>
    /// <param name="choose">None leaves the place empty.</param>
    public static void Offer(Button place, Action? choose)
    {
        place.Object.IsActive = choose != null;
        place.Clicked.Clear();
        if (choose != null)
            place.Clicked.Add(choose);
    }

    public static string GetTextOrPrompt(string? text, string prompt) =>
        string.IsNullOrEmpty(text) ? ViewTools.Text(prompt) : ClansConfig.FixString(text);
}
