using Game.Meta;

namespace Game.UI;

/// <summary>Opens the clan screen and shows whether there is something new.</summary>
public sealed class ClanScreenButton : Component
{
    [Authored]
    private FadeGroup _alertGroup = null!;

    [Authored]
    private BurgerMenu? _burgerMenu;

    private static int MinLevel => PlayerProgressionConfig.Instance.MinLevelForClans;
    private static bool IsOpen => Account.Instance.AccountLevel >= MinLevel;

    protected override void OnWake()
    {
        Clan.onChanged += OnChange;
        Clan.onInvitesChanged += OnChange;
        Account.OnChanged += OnChange;
    }

    /// <summary>Invitations may have arrived before this button was created.</summary>
    protected override void OnStart() => OnChange();

    protected override void OnDestroyed()
    {
        Clan.onChanged -= OnChange;
        Clan.onInvitesChanged -= OnChange;
        Account.OnChanged -= OnChange;
    }

    private void OnChange()
    {
        _alertGroup.SetActive(
            IsOpen && (Clan.IsEmpty ? Clan.Invites.Length > 0 : Clan.HasReadyClanMissions())
        );
        _burgerMenu.OrNull()?.UpdateAlert();
    }

    [CalledByContent]
    private void OnClick()
    {
        UIManager screens = UIManager.Instance;
        string gold = UIConfig.Instance.GoldColorHex;
        if (!IsOpen)
            screens.ShowDialogMessage(
                TextsManager.GetTextFormat("screen_name", TextsManager.GetText("clan_screen"), gold)
                    + "\n"
                    + TextsManager.GetTextFormat("dialog_message_screen_level_dependency", MinLevel, gold)
            );
        else if (!ServerConnection.CanAsk())
            screens.ShowConnectToChangeAccountMessage();
        else if (Clan.IsEmpty)
            screens.ActivateEmptyClanScreen(0, -1);
        else
            screens.ActivateClanScreen(0, -1);
    }
}
