using MissionLook = Game.UIConfig.ClanMissionHeroStatusSet.MissionState;

namespace Game.UI;

/// <summary>A hero for a set.</summary>
public sealed class HeroSelectionScrollItemView : LoadoutCustomizationScreenItemView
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

    [Authored]
    private Picture _heroView = null!;

    private LentPicture _picture = null!;
    private HeroSelectionScrollItemData? _data;

    public override object? Data
    {
        get => _data;
        set
        {
            _data = value as HeroSelectionScrollItemData;
            if (_data == null)
                return;
            bool isTaken = _data.alreadySelected || _data.onMission;
            Mark(
                _data.alreadySelected && !_data.onMission ? GetUsedIn(_data.presetName) : null,
                isTaken
                    ? UIConfig.Instance.redColor
                    : UIConfig.Instance.GetRarityColorSet(_data.heroData.rarity).color
            );
            ShowHero(_data);
        }
    }

    protected override void OnWake()
    {
        base.OnWake();
        _picture = new(_heroView);
    }

    protected override void OnDestroyed() => _picture?.Release();

    private void ShowHero(HeroSelectionScrollItemData data)
    {
        UIConfig.ClanMissionHeroStatusSet look = UIConfig.Instance.GetClanMissionHeroStatusSet(
            data.heroData.accountData?.missionState switch
            {
                HeroData.MissionState.Rest => MissionLook.OnRest,
                HeroData.MissionState.Mission => MissionLook.OnOtherMission,
                _ => MissionLook.Ready,
            }
        );
        ViewTools.ShowSprite(_missionStatus, data.onMission ? look.sprite : null);
        _missionStatus.Color = look.color;
        _picture.ShowHero(
            UIManager.Instance.CharacterRenderer2,
            Account.Instance.GetSelectedHeroSkin(data.heroData.id),
            CharacterRenderer.CameraType.Portrait,
            true
        );
        _heroView.Color = Color.White.WithAlpha(data.onMission ? AwayAlpha : 1);
    }

    protected override void OnCanvasEnabled()
    {
        if (_data != null)
            ShowHero(_data);
    }

    protected override void OnCanvasDisabled() => _picture.Release();
}
