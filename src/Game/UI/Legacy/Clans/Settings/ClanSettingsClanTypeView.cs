using ItemData = Game.UI.ClanSettingsScrollItemView.ItemData;

namespace Game.UI;

/// <summary>The entry policy: open to everybody or by invitation.</summary>
public sealed class ClanSettingsClanTypeView : RowSubview<ItemData, ClanSettingsClanTypeView.Data>
{
    public sealed record Data(Meta.ClanInfo.EntryPolicy entryPolicy);

    [Authored]
    private Text _typeLabel = null!;

    [Authored]
    private Text _descriptionLabel = null!;

    protected override Data? Pick(ItemData row) => row.clanTypeData;

    protected override void Show(Data data)
    {
        ClansConfig.ClanEntryPolicySet policy = ClansConfig.Instance.GetEntryPolicySet(data.entryPolicy);
        _typeLabel.Value = TextsManager.GetText(policy.nameLocalizationKey);
        _descriptionLabel.Value = TextsManager.GetText(policy.descriptionLocalizationKey);
    }
}
