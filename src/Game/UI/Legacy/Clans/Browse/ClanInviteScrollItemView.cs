/*
 * Shows who sent an invitation and to which clan, using a nested clan view for the clan itself.
 * Fill passes the clan to that view, UpdateView keeps its canvas in step with the row, and a click
 * offers the two answers and a look at the clan.
 */
using Game.Meta;

namespace Game.UI;

/// <summary>An invitation to a clan.</summary>
public sealed class ClanInviteScrollItemView : LegacyRow<ClanInvitesEvent.Invite>
{
    [Authored]
    private Text _fromLabel = null!;

    [Authored]
    private ClanScrollItemView _clanView = null!;

    protected override void Fill(ClanInvitesEvent.Invite invite)
    {
        _fromLabel.Value = TextsManager.GetTextFormat(
            "clan_screen_invites_from",
            ClanTexts.InGold(invite.inviter.name)
        );
        // The 0 means no place, as for clans outside the leaderboard.
        _clanView.Data = new ClanScrollItemView.ItemData(invite.clan, 0);
    }

    public override void OnClick()
    {
        // The pattern also rejects a row without data or without a clan, so the id is set below.
        if (
            UIManager.Instance.IsBusy
            || Data is not ClanInvitesEvent.Invite { clan: { clanId: var id } } invite
        )
            return;
        string name = invite.inviter.name;
        UIManager.Instance.ShowFoldoutActionListDialog(
            [
                FoldoutActionListDialog.GetRespondToClanInviteData(id, true, name),
                FoldoutActionListDialog.GetRespondToClanInviteData(id, false, name),
                FoldoutActionListDialog.GetViewClanData(id, true),
            ],
            name,
            false
        );
    }

    public override void UpdateView()
    {
        base.UpdateView();
        _clanView.CanvasEnabled = CanvasEnabled;
    }
}
