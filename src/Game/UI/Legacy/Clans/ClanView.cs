using System.Globalization;
using Game.Meta;
using JoinResult = Game.Meta.JoinClanRequest.ResultType;
using RespondResult = Game.Meta.RespondToClanInviteRequest.ResultType;

namespace Game.UI;

/// <summary>A clan, its members, and the actions available to the player.</summary>
public sealed class ClanView : Component
{
    private const int MissionsTab = 3;

    /// <summary>Visible to members only.</summary>
    [Authored]
    private SceneObject[] _ownClanOnly = [];

    [Authored]
    private SceneObject _clanSettingsButton = null!;

    [Authored]
    private SceneObject _inviteToClanButton = null!;

    [Authored]
    private SceneObject _joinClanButton = null!;

    [Authored]
    private FadeGroup _clanMissionsAlert = null!;

    [Authored]
    private Image _flagImage = null!;

    [Authored]
    private Image _countryFlagIcon = null!;

    [Authored]
    private Image _clanIconImage = null!;

    [Authored]
    private Text _nameLabel = null!;

    [Authored]
    private Text _clanPointsLabel = null!;

    [Authored]
    private Text _clanPointDoublersLabel = null!;

    [Authored]
    private Text _clanMessageLabel = null!;

    [Authored]
    private Text _membersCountLabel = null!;

    [Authored]
    private SceneObject _minRatingRoot = null!;

    [Authored]
    private RatingImageView _minRatingImage = null!;

    [Authored]
    private Text _minRatingLabel = null!;

    [Authored]
    private SceneObject _privateButtonRoot = null!;

    [Authored]
    private InfiniteScrollContent _clanMembersScrollContent = null!;

    [Authored]
    private PinnedRow _ownRow = null!;

    private ClanInfo _clanInfo = new();
    private bool _byRespond;

    private static UIManager Screens => UIManager.Instance;
    private string ClanName => ClanTexts.GetName(_clanInfo.name, _clanInfo.tag, _clanInfo.tagColor);

    public static bool HasPermissionForSettings =>
        !Clan.IsEmpty
        && Clan.ClanInfo is { } clan
        && ClansConfig.Instance.GetPermissionSet(clan.entryPolicy, Clan.Role)
            is { clanName: true }
                or { clanTag: true }
                or { clanIcon: true }
                or { clanFlag: true }
                or { clanMinRating: true }
                or { clanEntryPolicy: true }
                or { clanMessage: true }
                or { clanCountry: true };

    /// <param name="byRespond">The player was invited to the clan.</param>
    public void SetData(ClanInfo clanInfo, bool myClan, bool byRespond)
    {
        (_clanInfo, _byRespond) = (clanInfo, byRespond);
        foreach (SceneObject part in _ownClanOnly)
            part.IsActive = myClan;
        _clanSettingsButton.IsActive = myClan && HasPermissionForSettings;
        _inviteToClanButton.IsActive =
            myClan && ClansConfig.Instance.GetPermissionSet(clanInfo.entryPolicy, Clan.Role).invite;
        _joinClanButton.IsActive = byRespond || !myClan && Clan.IsEmpty;
        _clanMissionsAlert.SetActive(
            myClan && !Clan.IsEmpty && (Clan.HasReadyClanMissions() || Clan.HasNewClanMissions),
            !myClan
        );
        ShowRules(clanInfo);
        UiElements.Show(_countryFlagIcon, CountryCodes.Instance.FindByCode(clanInfo.country)?.flagSprite);
        UiElements.Show(_flagImage, GameDataConfig.Instance.GetClanFlag(clanInfo.flagId)?.Sprite);
        UiElements.Show(_clanIconImage, GameDataConfig.Instance.GetClanIcon(clanInfo.iconId)?.sprite);
        _nameLabel.Value = ClanName;
        _clanPointsLabel.Value = UIConfig.FormatClanPoints(clanInfo.clanPoints);
        _clanPointDoublersLabel.Value = UIConfig.FormatClanMissionDoublers(Clan.Doublers);
        // Written by players, so markup has to be escaped.
        _clanMessageLabel.Value = ClansConfig.FixString(clanInfo.message);
        _membersCountLabel.Value = ClanTexts.CountMembers(clanInfo.members.Length, clanInfo.capacity);
        ShowMembers(clanInfo, myClan);
    }

    private void ShowRules(ClanInfo clan)
    {
        bool isPublic = clan.entryPolicy == ClanInfo.EntryPolicy.Public;
        _minRatingRoot.IsActive = isPublic;
        _privateButtonRoot.IsActive = !isPublic;
        PlayerProgressionConfig.DivisionIconSet division =
            PlayerProgressionConfig.Instance.GetDivisionIconSet(clan.minRating);
        _minRatingImage.SetData(clan.minRating);
        _minRatingLabel.Value = division.lowerRatingLevel.ToString(CultureInfo.InvariantCulture);
    }

    private void ShowMembers(ClanInfo clan, bool myClan)
    {
        string player = Account.Instance.PlayerId;
        ClanMemberItemView.ClanMemberData[] rows =
        [
            .. clan
                .members.OrderBy(member => member.role)
                .ThenByDescending(member => member.progressPoints)
                .ThenByDescending(member => member.info.rating)
                .Select(
                    (member, index) =>
                        new ClanMemberItemView.ClanMemberData
                        {
                            isLocal = member.info.playerId == player,
                            isMyClanMember = myClan,
                            memberInfo = member,
                            position = index + 1,
                        }
                ),
        ];
        _clanMembersScrollContent.SetData(rows);
        int own = myClan ? Array.FindIndex(rows, row => row.isLocal) : -1;
        _ownRow.SetData(rows.ElementAtOrDefault(own), own);
    }

    public void UpdateView()
    {
        _clanMembersScrollContent.UpdateContent();
        _ownRow.Place();
    }

    [CalledByContent]
    private void OnMissions() => Screens.ActivateQuestsScreen(MissionsTab, -1, true);

    [CalledByContent]
    private void OnSettings() => Screens.ActivateClanSettingsScreen(0, -1);

    [CalledByContent]
    private void OnShop() => Screens.ActivateClanShopScreen(0, -1);

    [CalledByContent]
    private void OnInvite() => Screens.ActivateFriendsScreen(0, -1, true);

    [CalledByContent]
    private void OnPrivate() => Screens.ShowDialogMessage("clan_settings_clan_type_1_description");

    [CalledByContent]
    private void OnPoints() => Screens.ShowDialogMessage("clan_points_description");

    [CalledByContent]
    private void OnDoublers() => Screens.ShowDialogMessage("clan_currency_doubler_description");

    [CalledByContent]
    private void OnMinRating()
    {
        PlayerProgressionConfig.DivisionIconSet division =
            PlayerProgressionConfig.Instance.GetDivisionIconSet(_clanInfo.minRating);
        Screens.ShowDialogMessage(
            $"{TextsManager.GetText("clan_settings_min_rating")}\n\n"
                + ClanTexts.InGold($"{TextsManager.GetText(division.name)} {division.lowerRatingLevel}")
        );
    }

    [CalledByContent]
    private void OnLeave() =>
        Screens.ShowDialogMessage(
            TextsManager.GetTextFormat("clan_screen_leave_clan_message", ClanTexts.InGold(ClanName)),
            () => Leave(false),
            cancelCallback: null
        );

    private static void Leave(bool ignoreLastMember)
    {
        Screens.ShowPerformingOperationMessage();
        Clan.LeaveClan(
            ignoreLastMember,
            () =>
            {
                Screens.ShowDialogMessage("friends_screen_accept_success");
                Screens.ActivateEmptyClanScreen(0, -1);
            },
            result =>
            {
                if (result == LeaveClanRequest.ResultType.LastMember)
                    Screens.ShowDialogMessage(
                        $"<color={UIConfig.Instance.RedColorHex}>{TextsManager.GetText("clan_screen_leave_clan_message_last")}</color>",
                        () => Leave(true),
                        cancelCallback: null
                    );
                else
                    Screens.ShowErrorDuringPerformOperationMessage();
            }
        );
    }

    [CalledByContent]
    private void OnJoin() =>
        Screens.ShowDialogMessage(
            TextsManager.GetTextFormat("clan_screen_join_clan_message", ClanTexts.InGold(ClanName)),
            Join,
            cancelCallback: null
        );

    private void Join()
    {
        Screens.ShowPerformingOperationMessage();
        if (_byRespond)
            Clan.RespondToClanInvite(_clanInfo.clanId, true, OnJoined, ShowRefusal);
        else
            Clan.JoinClan(_clanInfo.clanId, OnJoined, ShowRefusal);
    }

    internal static void ShowRefusal(RespondResult? result)
    {
        if (result == null)
            Screens.ShowDisconnectMessage();
        else
            Screens.ShowDialogMessage(
                result switch
                {
                    RespondResult.AlreadyInClan => "clan_screen_invite_fail_laready_in_clan",
                    RespondResult.ClanInviteExpired => "clan_screen_invites_fail_expired",
                    RespondResult.ClanIsFull => "clan_screen_join_clan_fail_clan_is_full",
                    RespondResult.NotEnoughRating => "clan_screen_join_clan_fail_rating",
                    _ => "dialog_message_error_during_perform_operation",
                }
            );
    }

    private static void ShowRefusal(JoinResult? result) =>
        Screens.ShowDialogMessage(
            result switch
            {
                JoinResult.AlreadyInClan => "clan_screen_invite_fail_laready_in_clan",
                JoinResult.ClanIsPrivate => "clan_screen_join_clan_fail_clan_private",
                JoinResult.ClanIsFull => "clan_screen_join_clan_fail_clan_is_full",
                JoinResult.NotEnoughRating => "clan_screen_join_clan_fail_rating",
                _ => "dialog_message_error_during_perform_operation",
            }
        );

    private static void OnJoined()
    {
        ClanBrowseView.DisableSearchOnEnableOneTime = false;
        Screens.ShowDialogMessage("friends_screen_accept_success");
        Screens.ActivateClanScreen(0, -1);
    }
}
