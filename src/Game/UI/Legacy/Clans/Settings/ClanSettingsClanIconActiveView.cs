using Attribute = Game.Meta.UpdateClanRequest.Attribute;
using ItemData = Game.UI.ClanSettingsScrollActiveItemView.ItemData;

namespace Game.UI;

/// <summary>A row of emblems to choose from.</summary>
public sealed class ClanSettingsClanIconActiveView : RowSubview<ItemData, ClanSettingsClanIconActiveView.Data>
{
    public const int Places = 8;

    public sealed record Data(ClanIconData[] icons);

    public sealed class IconView
    {
        public Button button = null!;
        public Image image = null!;
    }

    [Authored]
    private IconView[] _iconViews = [];

    protected override Data? Pick(ItemData row) => row.clanIconData;

    protected override void Show(Data data)
    {
        foreach ((int place, IconView view) in _iconViews.Index())
        {
            ClanIconData? icon = data.icons.ElementAtOrDefault(place);
            view.image.Sprite = icon?.sprite;
            ClanSettingsEdit.Offer(view.button, icon == null ? null : () => Choose(icon.id));
        }
    }

    private static void Choose(ClanIconId id) =>
        ClanSettingsEdit.Apply(Attribute.IconId, clan => clan with { iconId = id });
}
