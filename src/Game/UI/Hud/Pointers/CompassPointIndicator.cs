using Game.UI.GameScreenComponents;

namespace Game.UI;

/// <summary>Points at a capture point and shows the capture progress.</summary>
public sealed class CompassPointIndicator : CompassIndicator
{
    [Authored]
    public Image? alertBgImage;

    public ControlPointType ShownControlPointType { get; set; }
    public ControlPoint? ControlPoint { get; set; }

    /// <summary>An icon has been set, so don't show the letter.</summary>
    public bool IsControlPointIconSet { get; set; }

    public bool IsAtEdge => mainCanvasGroup.Enabled && arrowCanvasGroup.Enabled;

    public void OnScreenEnable()
    {
        Object.IsActive = false;
        root.Pivot = InitialPivot;
        InitIndicator();
    }

    public void InitIndicator() => Empty();

    private void Empty()
    {
        alertRoot.Object.IsActive = true;
        Show(timerLabel, false);
        mainCanvasGroup.SetActive(false, true, false);
        arrowCanvasGroup.SetActive(false, true, false);
        Object.IsActive = false;
    }

    /// <param name="point">Anything but a control point clears the indicator.</param>
    public void UpdateIndicator(object? point, Character? target, Compass compass, bool useSingleColor) =>
        UpdateIndicatorFromPoint(point as ControlPoint, target, compass, useSingleColor);

    public void UpdateIndicatorFromPoint(
        ControlPoint? controlPoint,
        Character? target,
        Compass compass,
        bool useSingleColor
    )
    {
        if (!controlPoint.Exists())
        {
            Empty();
            return;
        }
        ControlPoint = controlPoint;
        controlPoint.GetUiColors(out Color background, out Color fill, out Color letter);
        if (useSingleColor)
            background = letter = fill;
        root.Object.IsActive = true;
        ControlPoint.SyncData state = controlPoint.syncData;
        bool outOfView = ApplyPosition(
            controlPoint.Object.Position + new Vector3(0, controlPoint.IndicatorHeightOffset, 0),
            compass
        );
        float progress = controlPoint.GetCaptureProgressForPlayer();
        Paint(fillImage, fill, progress);
        Paint(backFillImage, background, 1 - progress);
        alertImage.Color = arrowImage.Color = letter;
        if (alertBgImage.Exists())
            alertBgImage.Color = letter;
        ShowIcon(controlPoint);
        bool isVisible = state.state != ControlPoint.State.Inactive && ShowState(state);
        mainCanvasGroup.SetActive(isVisible);
        if (isVisible)
            arrowCanvasGroup.SetActive(outOfView);
        root.Pivot = Vector2.Lerp(
            root.Pivot,
            outOfView ? InitialPivot : new(0.5f),
            Math.Clamp(Clock.RealDelta * pivotLerpSpeed, 0, 1)
        );

        static void Paint(Image? image, Color color, float amount)
        {
            if (image.Exists())
                (image.Color, image.FillAmount) = (color, amount);
        }
    }

    private void ShowIcon(ControlPoint point)
    {
        if (IsControlPointIconSet && ShownControlPointType == point.PointType)
            return;
        IsControlPointIconSet = true;
        ShownControlPointType = point.PointType;
        alertImage.Sprite = UIConfig.Instance.GetControlPointIcon(point, point.PointType);
    }

    private bool ShowState(in ControlPoint.SyncData state)
    {
        bool isCounting = state.state == ControlPoint.State.CapturedByAttackers && state.activationTime >= 1;
        if (isCounting && timerLabel.Exists())
        {
            timerLabel.Value = (state.activationTime / 1000).ToString();
            timerLabel.Color = UIConfig.Instance.whiteColor;
        }
        alertRoot.Object.IsActive = !isCounting;
        Show(timerLabel, isCounting);
        return !state.isHidden
            && (
                state.state != ControlPoint.State.Activated
                || BattleManager.Instance.MissionType != LevelData.MissionType.Control
            );
    }

    private static void Show(Text? label, bool show)
    {
        if (label.Exists())
            label.Object.IsActive = show;
    }
}
