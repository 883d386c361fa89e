using Game.UI;

namespace Game.UI2;

/// <summary>Arranges all cards of a chest in one row, or in two if there are many.</summary>
public sealed class LootboxScalerGroup : Component
{
    private const int LongestSingleRow = 4;

    private const float SingleRowScale = 1.25f;

    /// <summary>Rows with more cards are scaled down.</summary>
    private const int CardsThatFit = 5;

    [Authored]
    private SceneObject _firstRow = null!;

    [Authored]
    private SceneObject _secondRow = null!;

    /// <summary>Seconds between two cards.</summary>
    [Authored]
    private float _delayBeforeShow = 0.2f;

    private LootboxOpenScreen _lootboxOpenScreen = null!;
    private KitItemsListData.Reward[] _rewards = [];

    public void InitScalerGroup(LootboxOpenScreen screen) => _lootboxOpenScreen = screen;

    public void InitRewards(KitItemsListData.Reward[] rewards) => _rewards = rewards;

    public void UpdateScreenData()
    {
        StopTasks();
        Object.IsActive = false;
    }

    public void LoadScalerGrop()
    {
        Object.IsActive = true;
        int first = _rewards.Length <= LongestSingleRow ? _rewards.Length : (_rewards.Length + 1) / 2;
        _secondRow.IsActive = first < _rewards.Length;
        float scale = _secondRow.IsActive ? Math.Min(1, (float)CardsThatFit / first) : SingleRowScale;
        Object.LocalScale = new(new Vector2(scale), 1);
        Run(LayOut(first));
    }

    private IEnumerator<Wait> LayOut(int first)
    {
        for (int i = 0; i < _rewards.Length; i++)
        {
            RewardCard card = _lootboxOpenScreen.SwitchCard(_rewards[i], i < first ? _firstRow : _secondRow);
            card.Object.Get<AnimatedCard>()!.ActionCard();
            card.Object.GetBelow<Sparks>(true)?.Play();
            yield return Wait.Seconds(_delayBeforeShow);
        }
    }
}
