using Game.UI;
using Range = Game.PlayerProgressionConfig.LevelupRangeRewardData;

namespace Game.UI2;

/// <summary>The reward for a player level.</summary>
public sealed class LevelUpReward : Component
{
    public enum State
    {
        Locked,
        Available,
        Claimed,
    }

    [Authored]
    private Image _icon = null!;

    [Authored]
    private Text _header = null!;

    [Authored]
    private Text _description = null!;

    [Authored]
    private Text _level = null!;

    [Authored]
    private Button _claim = null!;

    [Authored]
    private SceneObject _claimed = null!;

    /// <summary>The background of each state.</summary>
    [Authored]
    private SceneObject[] _medals = [];

    /// <summary>Currency icons, indexed by <see cref="Range.Icon"/>.</summary>
    [Authored]
    private SceneObject[] _icons = [];

    /// <summary>Plays when the player returns from opening the reward.</summary>
    [Authored]
    private Sparks _claimEffect = null!;

    /// <summary>Animates the mark of a claimed reward.</summary>
    [Authored]
    private AnimatedRectTransform _stamp = null!;

    private UiRect? _rect;

    public UiRect Rect => _rect ??= Object.Get<UiRect>()!;
    public Button ClaimButton => _claim;
    public int Level { get; private set; }

    public void PlayReward()
    {
        _claimEffect.Play();
        _stamp.PlayAll();
    }

    public void SetState(State state, Range range)
    {
        Level = range.minLevel;
        _level.Value = range.minLevel.ToString();
        for (int i = 0; i < _medals.Length; i++)
            _medals[i].IsActive = i == (int)state;
        for (int i = 0; i < _icons.Length; i++)
            _icons[i].IsActive = i == (int)range.DescIcon;
        _header.Value = UIConfig.NameContents(range.header, range.kitItemsListId);
        _description.Value = TextsManager.GetText(range.description);
        _icon.Sprite = FindPortrait(range)
            ?? UIConfig.Instance.GetChestPicture(range.chestVisual)
            ?? range.rewardIcon;
        _claim.Object.IsActive = _claim.IsInteractable = state == State.Available;
        _claimed.IsActive = state == State.Claimed;
    }

    /// <summary>Hero shards show the hero's portrait.</summary>
    private static Sprite? FindPortrait(Range range) =>
        KitsConfig
            .Instance.GetKitItemsListData(range.kitItemsListId)
            ?.items.FirstOrDefault(item => item.type == KitRewardType.HeroShards)
            is { } shards
        && GameDataConfig.Instance.GetHero(shards.heroId) is { } hero
            ? GameDataConfig.Instance.GetHeroSkin(hero.GetDefaultHeroSkin())?.sprite
            : null;
}
