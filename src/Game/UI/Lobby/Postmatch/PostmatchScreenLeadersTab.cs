/*
 * Presents the leaders of the match as text panels and as 3D heroes rendered into a picture.
 * UpdateTabData reads the match from whichever screen owns the tab, fills the panels and collects
 * one preset per panel, which InitPresets hands to the character renderer shared through
 * UIManager. From then on OnLateFrame refreshes the picture each frame until HidePicture stops it.
 * FindPlayer and Country also serve the other post-match classes.
 */
using Game.Meta;
using Game.UI;

namespace Game.UI2;

/// <summary>Shows the heroes of the best players.</summary>
public sealed class PostmatchScreenLeadersTab : UiTab
{
    /// <summary>The winner stands in the centre.</summary>
    private static readonly int[] Places = [1, 0, 2];

    /// <summary>In the order of the results: centre, right, left.</summary>
    [Authored]
    private List<PostmatchLeader> _postmatchLeaders = [];

    [Authored]
    private Picture _heroView = null!;

    /// <summary>Shown until the heroes are loaded.</summary>
    [Authored]
    private SceneObject _ground = null!;

    /// <summary>Victory, then defeat.</summary>
    [Authored]
    private SceneObject[] _matchStatus = [];

    private PostmatchScreen.ScreenData? _screenData;
    private List<PlayerData.Preset?> _presets = [];
    private CharacterRenderer? _stage;
    private RenderTexture? _heroRenderTexture;
    /// <summary>
    /// True only between a successful UpdateTabData and HidePicture, so that OnLateFrame leaves the
    /// picture alone at other times.
    /// </summary>
    private bool _canBeUpdated;

    public override void UpdateTabData()
    {
        // The tab can belong to either screen, so the second is asked when the first yields no
        // data.
        _screenData = GetOwnerScreen<PostmatchScreen>(true)?.CastData<PostmatchScreen.ScreenData>()
            ?? GetOwnerScreen<PostmatchRewardsScreen>()?.CastData<PostmatchScreen.ScreenData>();
        if (_screenData?.MatchData is not { } result)
        {
            Logger.LogError("[PostmatchScreenLeadersTab] Match data incomplete");
            return;
        }
        MatchDoneEvent.Player? self = FindPlayer(result, Account.Instance.PlayerId);
        // If the local player isn't in the results, GANG is taken as the own team.
        TeamId own = self?.team ?? TeamId.GANG;
        // The first object is shown on victory and the other on defeat. After a defeat, index 0
        // compares true with false and is hidden, while index 1 compares false with false and is
        // shown.
        for (int i = 0; i < _matchStatus.Length; i++)
            _matchStatus[i].IsActive = i == 0 == (own == result.winners);
        // Starts with one empty slot per panel, so a leader who is missing leaves a gap and the
        // later presets keep their index.
        _presets = [.. _postmatchLeaders.Select(_ => (PlayerData.Preset?)null)];
        for (int i = 0; i < _postmatchLeaders.Count; i++)
        {
            // There may be fewer leaders than panels; the extra panels get null and are hidden
            // below.
            MatchDoneEvent.Leader? leader = result.leaders.ElementAtOrDefault(i);
            MatchDoneEvent.Player? player = leader == null ? null : FindPlayer(result, leader.playerId);
            _postmatchLeaders[i].Object.IsActive = player != null;
            if (player == null)
                continue;
            GameResultConfig texts = GameResultConfig.Instance;
            _postmatchLeaders[i]
                .SetData(
                    player.name,
                    player == self,
                    "",
                    AvatarConfig.Instance.GetAvatar(player.avatarId),
                    Country(player.countryCode),
                    texts.GetLeaderMetricTitul(leader!.metric),
                    texts.GetMetricSprite(leader.metric),
                    texts.GetLeaderDescription(leader.metric),
                    player.team == own
                );
            _presets[i] = leader.preset;
        }
        InitPresets();
        UpdateHeroView();
        _canBeUpdated = true;
    }

    internal static MatchDoneEvent.Player? FindPlayer(MatchDoneEvent result, string id) =>
        Array.Find(result.players, player => player.playerId == id);

    /// <summary>
    /// An unknown country code falls back to the entry "00".
    /// </summary>
    internal static CountryCodes.LocalizationData? Country(string code) =>
        CountryCodes.Instance.FindByCode(code) ?? CountryCodes.Instance.FindByCode("00");

    private void InitPresets()
    {
        _stage = UIManager.Instance.CharacterRenderer2;
        if (!_stage.Exists())
            return;
        _stage.Object.IsActive = true;
        _stage.ToggleEnvironmentProps(true);
        _stage.CircleAngle = 0;
        // The texture of an earlier visit is released before the stage is set up again, and the
        // field is cleared so that it doesn't refer to a released texture.
        _stage.ReleaseTexture(_heroRenderTexture);
        _heroRenderTexture = null;
        Rect size = _heroView.Rect.Rect;
        // Placement and animation are in the callback because they need the characters that Init
        // prepares. The picture's current size is cut to whole pixels.
        _stage.Init(
            () =>
            {
                _stage.PlaceCharacters(Places);
                _stage.StartAnimation();
            },
            EAssetGroup.PostMatchCharacterRenderers,
            (int)size.Width,
            (int)size.Height,
            [.. _presets.Select(Describe)]
        );
    }

    /// <summary>
    /// Returns null for a missing preset or one without a hero, which keeps the place empty. A
    /// missing weapon gets the id 0.
    /// </summary>
    private static CharacterRenderer.Character? Describe(PlayerData.Preset? preset)
    {
        if (preset is not { Hero: { } hero })
            return null;
        HeroSkinId skin = GameDataConfig.Instance.GetKnownSkin(new(hero.Id), new(hero.SkinId));
        return new()
        {
            // The skin may belong to a different hero than the one in the preset.
            heroId = GameConfig.Instance.FindHeroBySkin(skin)?.id ?? new(hero.Id),
            heroSkinId = skin,
            primaryWeaponId = new(preset.PrimaryWeapon?.Id ?? 0),
            primaryWeaponSkinId = new(preset.PrimaryWeapon?.SkinId ?? 0),
            secondaryWeaponId = new(preset.SecondaryWeapon?.Id ?? 0),
            secondaryWeaponSkinId = new(preset.SecondaryWeapon?.SkinId ?? 0),
            hatSkinId = new(preset.VanityHat),
        };
    }

    private void UpdateHeroView()
    {
        if (_stage.Exists())
            _stage.UpdateRenderTexture(_heroView, ref _heroRenderTexture, fillsScreen: true);
        // The ground is the counterpart of the picture, so exactly one of them is active.
        _ground.IsActive = !_heroView.Object.IsActive;
    }

    protected override void OnLateFrame()
    {
        if (_canBeUpdated)
            UpdateHeroView();
    }

    public override void OnTabDisabled()
    {
        HidePicture();
        foreach (PostmatchLeader leader in _postmatchLeaders)
            leader.Object.IsActive = false;
    }

    private void HidePicture()
    {
        // The flag is cleared first, so no later frame updates the picture that is hidden here.
        _canBeUpdated = false;
        _heroView.Object.IsActive = false;
    }

    /// <summary>
    /// Leaves the match and resets the rewards tab before the next screen opens, then passes on the
    /// same data, so that the rewards screen has the match these leaders came from.
    /// </summary>
    public void OnContinueClick()
    {
        HidePicture();
        PostmatchScreen.LeaveFinishedMatch();
        PostmatchScreenRewardsTab.Reset();
        GameUI.OpenScreen(UIScreens.PostmatchScreen, _screenData);
    }

    [CalledByContent]
    public void PlayButtonClick()
    {
        HidePicture();
        PostmatchScreen.PlayAgain();
    }
}
