using Attribute = Game.Meta.UpdateClanRequest.Attribute;
using ItemData = Game.UI.ClanSettingsScrollActiveItemView.ItemData;

namespace Game.UI;

/// <summary>A flag to choose.</summary>
public sealed class ClanSettingsClanFlagActiveView : RowSubview<ItemData, ClanSettingsClanFlagActiveView.Data>
{
    public sealed record Data(ClanFlagId flagId);

    [Authored]
    private Image _flagImage = null!;

    protected override Data? Pick(ItemData row) => row.clanFlagData;

    protected override void Show(Data data) =>
        UiElements.Show(_flagImage, GameDataConfig.Instance.GetClanFlag(data.flagId.value)?.Sprite);

    protected override void OnClick(Data data) =>
        ClanSettingsEdit.Apply(Attribute.FlagId, clan => clan with { flagId = data.flagId });
}
