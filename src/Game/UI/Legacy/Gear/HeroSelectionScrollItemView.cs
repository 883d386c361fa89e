/*
 * Fills a tile with a hero's portrait, marks and mission icon. The caller's data decides whether
 * the hero counts as taken or away, while the account data of the hero decides which mission icon
 * and colour are used.
 */
using MissionLook = Game.UIConfig.ClanMissionHeroStatusSet.MissionState;
using TileData = Game.UI.HeroSelectionScrollItemView.HeroSelectionScrollItemData;

namespace Game.UI;

/// <summary>A hero to choose for a preset.</summary>
public sealed class HeroSelectionScrollItemView : SelectionTile<TileData>
{
    private const float AwayAlpha = 0.3f;

    public sealed class HeroSelectionScrollItemData
    {
        public required HeroData heroData;
        public bool alreadySelected;
        public string presetName = "";
        public bool onMission;
    }

    [Authored]
    private Image _missionStatus = null!;

    protected override void Fill(TileData data)
    {
        UIConfig config = UIConfig.Instance;
        // Being on a mission outranks being used in a preset: the tile then drops the text naming
        // the preset but keeps the red colour. A free hero gets the colour of its rarity.
        Mark(
            data.alreadySelected && !data.onMission ? GetUsedIn(data.presetName) : null,
            data.alreadySelected || data.onMission
                ? config.redColor
                : config.GetRarityColorSet(data.heroData.rarity).color
        );
        // Heroes without account data fall into the last case and get the look for Ready.
        UIConfig.ClanMissionHeroStatusSet look = config.GetClanMissionHeroStatusSet(
            data.heroData.accountData?.missionState switch
            {
                HeroData.MissionState.Rest => MissionLook.OnRest,
                HeroData.MissionState.Mission => MissionLook.OnOtherMission,
                _ => MissionLook.Ready,
            }
        );
        // The look is computed for every hero, but its sprite is shown just for those on a
        // mission.
        UiElements.Show(_missionStatus, data.onMission ? look.sprite : null);
        _missionStatus.Color = look.color;
        _view.Color = Color.White.WithAlpha(data.onMission ? AwayAlpha : 1);
    }

    private protected override void ShowPicture(ModelThumbnail picture, TileData data) =>
        picture.ShowHero(
            UIManager.Instance.CharacterRenderer2,
            Account.Instance.GetSelectedHeroSkin(data.heroData.id),
            CharacterRenderer.CameraType.Portrait,
            true
        );
}
