using Attribute = Game.Meta.UpdateClanRequest.Attribute;
using ItemData = Game.UI.ClanSettingsScrollItemView.ItemData;

namespace Game.UI;

/// <summary>The tag shown before the names of members.</summary>
public sealed class ClanSettingsClanTagView : RowSubview<ItemData, ClanSettingsClanTagView.Data>
{
    public sealed record Data(string? tag);

    [Authored]
    private Text _tagLabel = null!;

    protected override Data? Pick(ItemData row) => row.clanTagData;

    protected override void Show(Data data) =>
        _tagLabel.Value = ClanSettingsEdit.GetTextOrPrompt(data.tag, "clan_settings_tag_dialog");

    protected override void OnClick(Data data) =>
        ClanSettingsEdit.AskForText(
            "clan_settings_tag",
            data.tag,
            ClansConfig.Instance.clanTagCharsLimit,
            text => ClanSettingsEdit.Apply(Attribute.Tag, clan => clan with { tag = text.ToUpperInvariant() })
        );
}
