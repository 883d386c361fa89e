using System.Globalization;
using Game.Meta;
using ButtonData = Game.UI.FoldoutActionListDialogButton.Data;

namespace Game.UI;

/// <summary>A member of a clan. A click opens the list of actions.</summary>
public sealed class ClanMemberItemView : LegacyRow<ClanMemberItemView.ClanMemberData>
{
    public sealed class ClanMemberData
    {
        /// <summary>True for members of the local player's clan.</summary>
        public bool isMyClanMember;

        /// <summary>True for the local player.</summary>
        public bool isLocal;
        public int position;
        public ClanMember memberInfo = new();
    }

    [Authored]
    private Text _positionLabel = null!;

    [Authored]
    private Text _nameLabel = null!;

    [Authored]
    private Text _levelLabel = null!;

    [Authored]
    private Text _ratingLabel = null!;

    [Authored]
    private Text _progressPointsLabel = null!;

    [Authored]
    private Image _flagImage = null!;

    [Authored]
    private Image _avatarImage = null!;

    [Authored]
    private Image _roleImage = null!;

    [Authored]
    private RatingImageView _ratingImage = null!;

    [Authored]
    private Image _onlineImage = null!;

    [Authored]
    private Image _offlineImage = null!;

    [Authored]
    private SceneObject _back = null!;

    protected override void Fill(ClanMemberData data)
    {
        AccountInfo info = data.memberInfo.info;
        UIConfig config = UIConfig.Instance;
        ClanTexts.Mark(
            data.isLocal,
            [_positionLabel, _nameLabel, _levelLabel, _ratingLabel, _progressPointsLabel]
        );
        _back.IsActive = data.isLocal;
        _positionLabel.Value = data.position.ToString(CultureInfo.InvariantCulture);
        _nameLabel.Value = info.name;
        _levelLabel.Value =
            $"{TextsManager.GetText("gameresults_level")} {PlayerProgressionConfig.Instance.GetLevel(info.experience)}";
        _ratingLabel.Value = info.rating.ToString(CultureInfo.InvariantCulture);
        _progressPointsLabel.Value =
            $"{UIConfig.Delimit(data.memberInfo.progressPoints)}<color={config.ClanMissionProgressColorHex}>{config.clanMissionProgressSign}</color>";
        UiElements.Show(_flagImage, CountryCodes.Instance.FindByCode(info.countryCode)?.flagSprite);
        UiElements.Show(_avatarImage, AvatarConfig.Instance.GetAvatar(info.avatarId)?.Icon);
        UIConfig.ClanMemberRoleSet role = config.GetClanMemberRoleSet(data.memberInfo.role);
        UiElements.Show(_roleImage, role.icon);
        _roleImage.Color = role.color;
        _ratingImage.SetData(info.rating);
        _onlineImage.IsEnabled = info.online;
        _offlineImage.IsEnabled = !info.online;
    }

    public override void OnClick()
    {
        if (UIManager.Instance.IsBusy || Data is not ClanMemberData { isLocal: false } data)
            return;
        UIManager.Instance.ShowFoldoutActionListDialog(
            [.. GetActions(data)],
            data.memberInfo.info.name,
            false
        );
    }

    /// <summary>Actions on a member require a higher rank than the member has.</summary>
    public static List<ButtonData> GetActions(ClanMemberData data)
    {
        ClanMember member = data.memberInfo;
        string id = member.info.playerId,
            name = member.info.name;
        bool isFriend = Friends.Instance.IsAlreadyFriend(id);
        List<ButtonData> actions = [FoldoutActionListDialog.GetPlayerInfoData(member)];
        if (!isFriend)
            actions.Add(FoldoutActionListDialog.GetAddToFriendData(id, name));
        if ((isFriend || data.isMyClanMember) && !Group.Instance.IsAlreadyMember(id))
            actions.Add(FoldoutActionListDialog.GetInviteGroupData(id, name));
        if (!data.isMyClanMember || Clan.IsEmpty || Clan.Role >= member.role)
            return actions;
        ClansConfig.ClanMemberPermissionSet allowed = ClansConfig.Instance.GetPermissionSet(
            Clan.ClanInfo?.entryPolicy ?? ClanInfo.EntryPolicy.Private,
            Clan.Role
        );
        if (allowed.changeRole && member.role > ClanMember.Role.Advanced)
            actions.Add(FoldoutActionListDialog.GetPromoteMemberData(id, name, member.role - 1));
        if (allowed.changeRole && member.role < ClanMember.Role.Rookie)
            actions.Add(FoldoutActionListDialog.GetDemoteMemberData(id, name, member.role + 1));
        if (Clan.Role == ClanMember.Role.Leader)
            actions.Add(FoldoutActionListDialog.GetMakeAPresidentData(id, name));
        if (allowed.kick)
            actions.Add(FoldoutActionListDialog.GetKickClanMemberData(id, name));
        return actions;
    }
}
