/*
 * Draws one row of the clan shop. GetKind returns the type that keys the base row, and Fill runs
 * the base step and then sets the title and description that rows of each kind have. A kind's
 * subview takes its own payload from the row through Pick, so the type and the payload field must
 * be set together.
 */
namespace Game.UI;

/// <summary>An item of the clan's shop, with a subview for each type.</summary>
public sealed class ClanShopScrollItemView
    : SubviewsRow<ClanShopScrollItemView.ItemData, ClanShopScrollItemView.ItemData.Type>
{
    /// <summary>Only the field for its type is set.</summary>
    public sealed class ItemData
    {
        public enum Type
        {
            None = -1,
            ClanTagColor,
            ClanMembersLimit,
            ExtraClanMission,
            AccumulativeClanMembersLimit,
            Avatar,
            Icon,
            Flag,
            WeaponSkin,
        }

        public Type type = Type.None;
        /// <summary>
        /// A localization key, not display text; Fill looks up the text.
        /// </summary>
        public string name = "";
        public string description = "";
        public int price;
        public ClanShopTagColorView.Data? tagColorData;
        public ClanShopMembersLimitView.Data? membersLimitData;
        public ClanShopExtraMissionView.Data? extraMissionData;
        public ClanShopAccumulativeMembersLimitView.Data? accumulativeMembersLimitData;
        /// <summary>
        /// Avatar, icon, flag and skin share one record type, so it is the field that is set, not
        /// the class of the record, that tells these subviews apart.
        /// </summary>
        public ClanShopItemSubview.Data? avatarData;
        public ClanShopItemSubview.Data? iconData;
        public ClanShopItemSubview.Data? flagData;
        public ClanShopItemSubview.Data? weaponSkinData;
    }

    [Authored]
    private Text _nameLabel = null!;

    [Authored]
    private Text _descriptionLabel = null!;

    protected override ItemData.Type GetKind(ItemData data) => data.type;

    protected override void Fill(ItemData data)
    {
        base.Fill(data);
        _nameLabel.Value = TextsManager.GetText(data.name);
        _descriptionLabel.Value = TextsManager.GetText(data.description);
    }
}
