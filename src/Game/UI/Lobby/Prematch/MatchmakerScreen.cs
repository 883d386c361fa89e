namespace Game.UI2;

/// <summary>Shown during matchmaking, with hints to read.</summary>
public sealed class MatchmakerScreen : AbstractScreen2
{
    public sealed class ScreenData : UI2.ScreenData
    {
        /// <summary>Secret of a private match or the tutorial.</summary>
        public string Secret = "";
    }

    private const string Tutorial = "tutorial";

    [Authored]
    private Text _elapsedTime = null!;

    [Authored]
    private Text _estimatedTime = null!;

    [Authored]
    private int _defaultEstimatedTimeInSeconds = 20;

    [Authored]
    private RewardCard _heroCard = null!;

    [Authored]
    private Text _heroDescText = null!;

    [Authored]
    private Text _locationNameText = null!;

    [Authored]
    private Text _locationDescText = null!;

    [Authored]
    private Image? _locationImage;

    [Authored]
    private Text? _hintNameText;

    [Authored]
    private Text? _hintDescText;

    [Authored]
    private Image? _hintImage;

    /// <summary>Panels for a hero, (unused), a level, a hint, and the tutorial.</summary>
    [Authored]
    private SceneObject[] _infoTypes = [];

    /// <summary>Active only while the screen is open.</summary>
    [Authored]
    private SceneObject[] _fxSmoke = [];

    private float _timer;

    public override UIScreens GetScreenType() => UIScreens.MatchmakerScreen;

    public override UI2.ScreenData GetDefaultData() => new ScreenData();

    protected override void AwakeEvent()
    {
        base.AwakeEvent();
        ShowSmoke(false);
    }

    public override void Enable()
    {
        base.Enable();
        _timer = 0;
        UpdateTime(_elapsedTime, 0);
        UpdateTime(_estimatedTime, _defaultEstimatedTimeInSeconds);
        foreach (SceneObject panel in _infoTypes)
            panel.IsActive = false;
        int last = _infoTypes.Length - 1;
        Show(CastData<ScreenData>()?.Secret == Tutorial ? last : RandomUtils.Next(last));
        ShowSmoke(true);
    }

    public override void Disable()
    {
        base.Disable();
        ShowSmoke(false);
    }

    private void ShowSmoke(bool isShown)
    {
        foreach (SceneObject smoke in _fxSmoke)
            smoke.IsActive = isShown;
    }

    private void Show(int index)
    {
        MatchmakerScreenConfig texts = MatchmakerScreenConfig.Instance;
        // The second panel has no content, so use the third instead.
        SceneObject panel = _infoTypes[index == 1 ? 2 : index];
        panel.IsActive = true;
        switch (index)
        {
            case 0
                when GameDataConfig.Instance.GetHero(RandomUtils.PickRandom<HeroId>(texts.heroes))
                    is { } hero:
                _heroCard.SetReward(new() { type = KitRewardType.HeroShards, heroId = hero.id });
                _heroDescText.Value = TextsManager.GetText(hero.description);
                break;
            case 1 or 2:
                LocationData place = RandomUtils.PickRandom<LocationData>(texts.locations);
                _locationNameText.Value = TextsManager.GetText(place.name);
                _locationDescText.Value = TextsManager.GetText(place.description);
                if (_locationImage.Exists())
                    _locationImage.Sprite = place.portrait;
                break;
            case 3:
                GameplayHintData hint = RandomUtils.PickRandom<GameplayHintData>(texts.hints);
                UiElements.Write(_hintNameText, TextsManager.GetText(hint.name));
                UiElements.Write(_hintDescText, TextsManager.GetText(hint.description));
                if (_hintImage.Exists())
                    _hintImage.Sprite = hint.portrait ?? UiKit.Sprite("Info");
                break;
        }
    }

    public override void UpdateScreen()
    {
        base.UpdateScreen();
        if (!isScreenEnabled)
            return;
        _timer += Clock.Delta;
        UpdateTime(_elapsedTime, (int)_timer);
    }

    public static void UpdateTime(Text text, int seconds) =>
        text.Value = TimeFormatter.FormatMinutesAndSeconds(seconds);

    /// <summary>Asks for confirmation before it leaves the queue.</summary>
    public void BackButtonClicked() => ClientManager.Instance.TryLeaveMatch();

    public override void OnBackButtonClicked() => BackButtonClicked();
}
