using Attribute = Game.Meta.UpdateClanRequest.Attribute;
using ItemData = Game.UI.ClanSettingsScrollActiveItemView.ItemData;

namespace Game.UI;

/// <summary>An entry policy to choose.</summary>
public sealed class ClanSettingsClanEntryPolicyActiveView
    : RowSubview<ItemData, ClanSettingsClanEntryPolicyActiveView.Data>
{
    public sealed record Data(Meta.ClanInfo.EntryPolicy entryPolicy);

    [Authored]
    private Text _entryPolicyLabel = null!;

    protected override Data? Pick(ItemData row) => row.clanEntryPolicyData;

    protected override void Show(Data data) =>
        _entryPolicyLabel.Value = TextsManager.GetText(
            ClansConfig.Instance.GetEntryPolicySet(data.entryPolicy).nameLocalizationKey
        );

    protected override void OnClick(Data data) =>
        ClanSettingsEdit.Apply(Attribute.EntryPolicy, clan => clan with { entryPolicy = data.entryPolicy });
}
