using Game.UI;
using Game.UI.GameScreenComponents;

namespace Game;

/// <summary>Points at a place: stands over it in view, else at the edge with its arrow outwards.</summary>
public class CompassIndicator : FastBehaviour
{
    /// <summary>What is moved and turned.</summary>
    [Authored]
    public UiRect root = null!;

    // Kept upright.
    [Authored]
    public UiRect alertRoot = null!;

    [Authored]
    public UiRect? circleRoot;

    [Authored]
    public UiRect? timerRoot;

    [Authored]
    public CustomCanvasGroup mainCanvasGroup = null!;

    [Authored]
    public CustomCanvasGroup arrowCanvasGroup = null!;

    [Authored]
    public Image? rootImage;

    [Authored]
    public Image arrowImage = null!;

    [Authored]
    public Image alertImage = null!;

    [Authored]
    public Image? fillImage;

    [Authored]
    public Image? backFillImage;

    [Authored]
    public Text? timerLabel;

    [Authored]
    public Color alertColor = Color.White;

    /// <summary>Of the way to the goal, a second.</summary>
    [Authored]
    public float pivotLerpSpeed = 8;

    /// <summary>Where its place is seen, so is the fight for it.</summary>
    [Authored]
    private float _sizeInView = 0.75f;

    public Vector2 InitialPivot { get; set; }

    public virtual void Init() => InitialPivot = root.Pivot;

    /// <returns>True if the place is out of view, or behind a panel.</returns>
    public bool ApplyPosition(Vector3 targetPosition, Compass compass)
    {
        if (compass.compassCamera is not { } camera)
            return false;
        var info = OnScreenIconsPositionHelper.GetIconPosition(
            targetPosition,
            default,
            new(camera),
            compass.canvasRectTransform,
            compass.compassRoot
        );
        Vector2 wanted = compass.canvasRectTransform.Rect.Size * info.position,
            at = compass.KeepClear(wanted);
        bool isOutOfView = info.outOfView || at != wanted;
        root.AnchoredPosition = at;
        float size = Ease.Toward(
            root.Object.LocalScale.X,
            isOutOfView ? 1 : _sizeInView,
            2 * Clock.RealDelta
        );
        root.Object.LocalScale = new(size, size, 1);
        root.Object.LocalAngles = new(0, 0, MathF.Atan2(at.Y, at.X) * (180 / MathF.PI) - 90);
        alertRoot.Object.Rotation = Quaternion.Identity;
        if (circleRoot.Exists())
            circleRoot.Object.Rotation = Quaternion.Identity;
        if (timerRoot.Exists())
            timerRoot.Object.Rotation = Quaternion.Identity;
        return isOutOfView;
    }

    /// <summary>Icon, arrow and ring in their own colour, as faded as the indicator.</summary>
    public void ApplyIconColor()
    {
        alertImage.Color = arrowImage.Color = alertColor.WithAlpha(rootImage.OrNull()?.Color.A ?? 1);
        if (fillImage.Exists())
            fillImage.Color = alertImage.Color;
    }
}
