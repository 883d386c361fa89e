namespace Game.UI;

/// <summary>A capture point in the fixed row of the compass.</summary>
public sealed class ControlPointIndicator : FastBehaviour
{
    [Authored]
    public UiRect root = null!;

    [Authored]
    public Image controlPointName = null!;

    [Authored]
    public Image controlPointNameBg = null!;

    [Authored]
    public Image fillImage = null!;

    [Authored]
    public Image backFillImage = null!;

    /// <summary>Shown while the point can't be captured.</summary>
    [Authored]
    public Image lockImage = null!;

    [Authored]
    public Text timerLabel = null!;

    public void CopyDataFromCompassPoint(CompassPointIndicator indicator)
    {
        Object.IsActive = true;
        if (!indicator.mainCanvasGroup.Enabled)
        {
            ShowLocked(indicator);
            return;
        }
        bool isStill = !indicator.mainCanvasGroup.IsBusy;
        timerLabel.Object.IsActive = indicator.timerLabel is { Object.IsActive: true };
        if (timerLabel.Object.IsActive)
            timerLabel.Value = indicator.timerLabel!.Value;
        fillImage.IsEnabled = isStill;
        backFillImage.IsEnabled = true;
        controlPointName.IsEnabled =
            isStill && indicator.IsControlPointIconSet && indicator.alertRoot.Object.IsActive;
        lockImage.IsEnabled = false;
        Copy(indicator.fillImage, fillImage);
        Copy(indicator.backFillImage, backFillImage);
        controlPointName.Color = indicator.alertImage.Color;
        controlPointName.Sprite = indicator.alertImage.Sprite;
        if (indicator.alertBgImage.Exists())
            controlPointNameBg.Color = indicator.alertBgImage.Color;

        static void Copy(Image? from, Image to)
        {
            if (from.Exists())
                (to.Color, to.FillAmount) = (from.Color, from.FillAmount);
        }
    }

    private void ShowLocked(CompassPointIndicator indicator)
    {
        if (
            indicator.ControlPoint.OrNull() is not { } point
            || !point.syncData.isHidden
            || point.syncData.state == ControlPoint.State.Activated
        )
        {
            Object.IsActive = false;
            return;
        }
        timerLabel.Object.IsActive = false;
        fillImage.IsEnabled = backFillImage.IsEnabled = lockImage.IsEnabled = true;
        controlPointName.IsEnabled = false;
        fillImage.FillAmount = backFillImage.FillAmount = 1;
        fillImage.Color =
            backFillImage.Color =
            controlPointNameBg.Color =
                indicator.alertBgImage.OrNull()?.Color ?? Color.White;
        lockImage.Color = controlPointName.Color;
    }
}
