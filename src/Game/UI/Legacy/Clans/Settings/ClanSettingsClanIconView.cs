using ItemData = Game.UI.ClanSettingsScrollItemView.ItemData;

namespace Game.UI;

public sealed class ClanSettingsClanIconView : RowSubview<ItemData, ClanSettingsClanIconView.Data>
{
    public sealed record Data(ClanIconId iconId);

    [Authored]
    private Image _iconImage = null!;

    protected override Data? Pick(ItemData row) => row.clanIconData;

    protected override void Show(Data data) =>
        UiElements.Show(_iconImage, GameDataConfig.Instance.GetClanIcon(data.iconId.value)?.sprite);
}
