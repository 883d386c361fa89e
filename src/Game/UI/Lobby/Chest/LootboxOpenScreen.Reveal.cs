using Game.UI;

namespace Game.UI2;

// The animation of a chest: it drops and opens, then each click reveals a card.
public sealed partial class LootboxOpenScreen
{
    private static long _soft = -1,
        _hard = -1;

    static LootboxOpenScreen() => App.Resetting += () => (_soft, _hard, _chestVisual) = (-1, -1, default);

    /// <summary>Seconds for which the chest is shown before the first card.</summary>
    [Authored]
    private float _duration = 1.6f;

    [Authored]
    private SceneObject _chestObject = null!;

    /// <summary>Images in the colour of the chest's rarity.</summary>
    [Authored]
    private Graphic[] _chestColors = [];

    [Authored]
    private ChestView _chest = null!;

    [Authored]
    private Button _skipButton = null!;

    [Authored]
    private Button _nextButton = null!;

    [Authored]
    private SceneObject _rewardsContent = null!;

    [Authored]
    private RewardCard _card = null!;

    [Authored]
    private Text _softCurrency = null!;

    [Authored]
    private Text _hardCurrency = null!;

    /// <summary>Number of remaining cards.</summary>
    [Authored]
    private ScrollCounter _scrollCounter = null!;

    /// <summary>Parent of the current card.</summary>
    [Authored]
    private SceneObject _rewardsRoot = null!;

    /// <summary>Moves the card out of the chest.</summary>
    [Authored]
    private AnimatedRectTransform? _cardRise;

    /// <summary>Tells the player to click for the next card.</summary>
    [Authored]
    private SceneObject? _pressHint;

    [Authored]
    private LootboxScalerGroup _scalerGroup = null!;

    [Authored]
    private Sparks? _cardGlow;

    /// <summary>Background for cards that don't come from a chest.</summary>
    [Authored]
    private SceneObject? _cardRays;

    /// <summary>Distance by which cards are moved down if there is no chest below them.</summary>
    [Authored]
    private float _chestRoom = 140;

    /// <summary>
    /// Seconds until the card turns, until its bar fills, to look at it, after the last card, and in the summary.
    /// </summary>
    [Authored]
    private float[] _cardDelays = [0.3f, 1, 1.4f, 0.8f, 1];

    [Authored]
    private AudioClipPlayer? _menuCrate;

    [Authored]
    private AudioClipPlayer? _menuRewardScoreChest;

    [Authored]
    private AudioClipPlayer? _menuCrateNewItem;

    [Authored]
    private AudioClipPlayer? _menuCrateCardCounter;

    [Authored]
    private AudioClipPlayer? _menuCrateCardSummary;

    private readonly List<RewardCard> _poolList = [];
    private PoolContainer<RewardCard> _pool = null!;
    private KitItemsListData.Reward[] _rewards = [];
    private Action? _callback;
    private Coroutine? _reveal;

    /// <summary>Number of revealed cards plus one.</summary>
    private int _counter;

    /// <summary>Number of dismissed cards plus one.</summary>
    private int _skip;

    private bool IsSkipped => _skip >= _counter;

    protected override void AwakeEvent()
    {
        base.AwakeEvent();
        _pool = new(_card, 5);
        _scalerGroup.InitScalerGroup(this);
        _skipButton.Clicked.Add(UpdateSkipButtonClicked);
        _nextButton.Clicked.Add(OnBackButtonClicked);
    }

    /// <summary>Fast clicks skip at most one card in advance.</summary>
    public void UpdateSkipButtonClicked() => _skip = Math.Min(_skip + 1, _counter + 1);

    public override void OnDataChanged() { }

    public override void UpdateScreenData()
    {
        ScreenData data = CastData<ScreenData>()!;
        (_rewards, _callback) = (data.Rewards, data.Callback);
        Clear();
        _counter = _skip = 1;
        _rewardsContent.IsActive = _chestObject.IsActive = false;
        _scrollCounter.Object.IsActive = _nextButton.Object.IsActive = _skipButton.Object.IsActive = false;
        UiElements.Show(_pressHint, false);
        Account account = Account.Instance;
        _softCurrency.Value = UIConfig.Delimit(_soft >= 0 ? _soft : account.SoftCurrency);
        _hardCurrency.Value = UIConfig.Delimit(_hard >= 0 ? _hard : account.HardCurrency);
        _reveal = Run(Reveal(data.ShowChest));
    }

    public override void Disable()
    {
        base.Disable();
        Clear();
    }

    private void Clear()
    {
        _reveal?.Stop();
        _menuRewardScoreChest.OrNull()?.Stop();
        _scalerGroup.UpdateScreenData();
        StoreRewards();
        _chest.Hide();
        _chestObject.IsActive = false;
    }

    public override void OnBackButtonClicked()
    {
        Action? callback = _callback;
        _callback = null;
        if (callback != null)
            callback();
        else
            GameUI.BackToPreviousScreen(true);
    }

    private IEnumerator<Wait> Reveal(bool showChest)
    {
        if (showChest)
            yield return Wait.For(LoadInstanceChest());
        // If the chest's model is missing, still show the cards.
        showChest = _chestObject.IsActive;
        if (showChest)
        {
            yield return Wait.Seconds(_duration);
            _chest.Open();
        }
        _rewardsContent.IsActive = true;
        _rewardsContent.Get<UiRect>()!.Y = showChest ? 0 : -_chestRoom;
        UiElements.Show(_cardRays, !showChest);
        _nextButton.Object.IsActive = _rewards.Length <= 1;
        foreach (KitItemsListData.Reward reward in _rewards)
            yield return Wait.For(ShowCard(reward));
        if (_rewards.Length > 1)
        {
            _rewardsContent.IsActive = _chestObject.IsActive = false;
            _chest.Hide();
            _scalerGroup.InitRewards(_rewards);
            _scalerGroup.LoadScalerGrop();
            _menuCrateCardSummary.OrNull()?.Play();
            yield return Wait.For(Pause(_cardDelays[4]));
        }
        _nextButton.Object.IsActive = true;
        _skipButton.Object.IsActive = false;
    }

    private IEnumerator<Wait> ShowCard(KitItemsListData.Reward reward)
    {
        RewardCard card = SwitchCard(reward, _rewardsRoot);
        card.RewindProgressBar(
            _rewards
                .Skip(_counter)
                .Where(later => later.type == KitRewardType.HeroShards && later.heroId == reward.heroId)
                .Sum(later => later.value)
        );
        card.Object.Get<AnimatedCard>()!.Animate();
        _cardRise.OrNull()?.PlayAll();
        _menuCrateNewItem.OrNull()?.Play();
        _cardGlow.OrNull()?.Play();
        int left = _rewards.Length - _counter++;
        _scrollCounter.Object.IsActive = left > 0;
        if (left > 0)
        {
            _scrollCounter.UpdateCounter(left);
            _menuCrateCardCounter.OrNull()?.Play();
        }
        yield return Wait.Seconds(_cardDelays[0]);
        yield return Wait.For(Pause(_cardDelays[1]));

        CountBalance(reward);
        card.Object.GetBelow<Sparks>(true)?.Play();
        if (card.ProgressBar is { IsActive: true })
        {
            _menuRewardScoreChest.OrNull()?.Play();
            card.AnimateProgressBar();
        }
        _skipButton.Object.IsActive = true;
        yield return Wait.For(Pause(_cardDelays[2]));
        _menuRewardScoreChest.OrNull()?.Stop();
        if (_rewards.Length == 1)
            yield break;

        UiElements.Show(_pressHint, left > 0);
        yield return left > 0 ? Wait.Until(() => IsSkipped) : Wait.For(Pause(_cardDelays[3]));
        UiElements.Show(_pressHint, false);
        StoreReward(card);
    }

    private IEnumerator<Wait> LoadInstanceChest()
    {
        Color color = UIConfig
            .Instance.GetRarityColorSet(KitData.GetChestRarity(_chestVisual) ?? ItemRarity.Common)
            .color;
        foreach (Graphic light in _chestColors)
            light.Color = color.WithAlpha(light.Color.A);
        _chestObject.IsActive = true;
        yield return Wait.For(_chest.Show(_chestVisual, color));
        _chestObject.IsActive = _chest.IsShown;
        if (_chest.IsShown)
            _menuCrate.OrNull()?.Play();
    }

    /// <summary>Waits, unless the player clicks.</summary>
    private IEnumerator<Wait> Pause(float seconds)
    {
        for (; seconds > 0 && !IsSkipped; seconds -= Clock.Delta)
            yield return Wait.Frame;
    }

    /// <summary>Adds a revealed reward to the displayed balance.</summary>
    private void CountBalance(in KitItemsListData.Reward reward)
    {
        if (reward.type == KitRewardType.SoftCurrency && _soft >= 0)
            _softCurrency.Value = UIConfig.Delimit(_soft += reward.value);
        else if (reward.type == KitRewardType.HardCurrency && _hard >= 0)
            _hardCurrency.Value = UIConfig.Delimit(_hard += reward.value);
    }

    /// <summary>Creates the card for a reward.</summary>
    public RewardCard SwitchCard(in KitItemsListData.Reward reward, SceneObject parent)
    {
        RewardCard card = _pool.GetItem(parent);
        card.Object.Index = int.MaxValue;
        _poolList.Add(card);
        card.SetReward(reward);
        if (reward.type == KitRewardType.HeroShards)
            CharactersAlertAction.UpdateHero(reward.heroId);
        else if (reward.type == KitRewardType.EquipItem)
            EquipmentNotification.NewEquipmentNotify(true);
        else if (reward.type == KitRewardType.WeaponBlueprint)
            WeaponMiniComponent.NotifyWeaponUpgrade(true);
        return card;
    }

    private void StoreReward(RewardCard card)
    {
        _poolList.Remove(card);
        _pool.StoreItem(card);
    }

    private void StoreRewards()
    {
        foreach (RewardCard card in _poolList)
            _pool.StoreItem(card);
        _poolList.Clear();
    }
}
