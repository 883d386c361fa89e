using Attribute = Game.Meta.UpdateClanRequest.Attribute;
using ItemData = Game.UI.ClanSettingsScrollItemView.ItemData;

namespace Game.UI;

/// <summary>The clan's name, or a prompt to enter one.</summary>
public sealed class ClanSettingsClanNameView : RowSubview<ItemData, ClanSettingsClanNameView.Data>
{
    public sealed record Data(string? name);

    [Authored]
    private Text _nameLabel = null!;

    protected override Data? Pick(ItemData row) => row.clanNameData;

    protected override void Show(Data data) =>
        _nameLabel.Value = ClanSettingsEdit.GetTextOrPrompt(data.name, "clan_settings_name_dialog");

    protected override void OnClick(Data data) =>
        ClanSettingsEdit.AskForText(
            "clan_settings_name",
            data.name,
            ClansConfig.Instance.clanNameCharsLimit,
            text => ClanSettingsEdit.Apply(Attribute.Name, clan => clan with { name = text })
        );
}
