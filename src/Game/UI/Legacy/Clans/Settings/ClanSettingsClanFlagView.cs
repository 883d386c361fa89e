using ItemData = Game.UI.ClanSettingsScrollItemView.ItemData;

namespace Game.UI;

public sealed class ClanSettingsClanFlagView : RowSubview<ItemData, ClanSettingsClanFlagView.Data>
{
    public sealed record Data(ClanFlagId flagId);

    [Authored]
    private Image _clanFlagImage = null!;

    protected override Data? Pick(ItemData row) => row.clanFlagData;

    protected override void Show(Data data) =>
        UiElements.Show(_clanFlagImage, GameDataConfig.Instance.GetClanFlag(data.flagId.value)?.Sprite);
}
