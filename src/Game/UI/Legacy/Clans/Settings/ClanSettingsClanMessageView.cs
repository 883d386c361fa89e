using Attribute = Game.Meta.UpdateClanRequest.Attribute;
using ItemData = Game.UI.ClanSettingsScrollItemView.ItemData;

namespace Game.UI;

/// <summary>The clan's public message.</summary>
public sealed class ClanSettingsClanMessageView : RowSubview<ItemData, ClanSettingsClanMessageView.Data>
{
    public sealed record Data(string? message);

    [Authored]
    private Text _messageLabel = null!;

    protected override Data? Pick(ItemData row) => row.clanMessageData;

    protected override void Show(Data data) => _messageLabel.Value = ClansConfig.FixString(data.message);

    protected override void OnClick(Data data) =>
        ClanSettingsEdit.AskForText(
            "clan_settings_message",
            data.message,
            ClansConfig.Instance.clanMessageCharsLimit,
            text => ClanSettingsEdit.Apply(Attribute.Message, clan => clan with { message = text })
        );
}
