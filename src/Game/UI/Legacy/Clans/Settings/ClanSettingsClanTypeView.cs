using ItemData = Game.UI.ClanSettingsScrollItemView.ItemData;

namespace Game.UI;

/// <summary>Whether anybody may enter, or only who is invited.</summary>
public sealed class ClanSettingsClanTypeView : RowFace<ItemData, ClanSettingsClanTypeView.Data>
{
    public sealed record Data(Meta.ClanInfo.EntryPolicy entryPolicy);

    [Authored]
    private Text _typeLabel = null!;

    [Authored]
    private Text _descriptionLabel = null!;

    protected override Data? Pick(ItemData row) => row.clanTypeData;

    protected override void Show(Data data)
    {
        var policy = ClansConfig.Instance.GetEntryPolicySet(data.entryPolicy);
        _typeLabel.Value = ViewTools.Text(policy.nameLocalizationKey);
        _descriptionLabel.Value = ViewTools.Text(policy.descriptionLocalizationKey);
    }
}
