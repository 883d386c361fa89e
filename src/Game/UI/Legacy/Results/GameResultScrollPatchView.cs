namespace Game.UI;

/// <summary>A badge earned in the match, and its reward.</summary>
public sealed class GameResultScrollPatchView : LegacyRow<PatchData>
{
    [Authored]
    private Button _button = null!;

    [Authored]
    private Image _icon = null!;

    [Authored]
    private Image? _iconBack;

    [Authored]
    private Text _rewardLabel = null!;

    protected override void Fill(PatchData patch)
    {
        PatchRewards rewards = patch.GetRewards(-1);
        UiElements.Show(_icon, patch.PatchIcon);
        UiElements.Show(_iconBack, patch.patchIconBack);
        string soft =
            rewards.softCurrencyReward > 0 ? UIConfig.FormatSoftCurrency(rewards.softCurrencyReward) : "";
        string hard =
            rewards.hardCurrencyReward > 0 ? UIConfig.FormatHardCurrency(rewards.hardCurrencyReward) : "";
        _rewardLabel.Value = $"{soft} {hard}";
    }

    protected override void OnWake()
    {
        base.OnWake();
        _button.Clicked.Add(() =>
        {
            if (Data is PatchData patch)
                UIManager.Instance.ShowDialogMessage(patch.description);
        });
    }
}
