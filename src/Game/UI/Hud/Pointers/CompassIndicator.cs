using Game.UI;
using Game.UI.GameScreenComponents;

namespace Game;

/// <summary>
/// Points at a position: above it while it is visible, otherwise at the screen edge with the arrow pointing outwards.
/// </summary>
public class CompassIndicator : FastBehaviour
{
    /// <summary>The part that is moved and rotated.</summary>
    [Authored]
    public UiRect root = null!;

    // Doesn't rotate.
    [Authored]
    public UiRect alertRoot = null!;

    [Authored]
    public UiRect? circleRoot;

    [Authored]
    public UiRect? timerRoot;

    [Authored]
    public CustomCanvasGroup mainCanvasGroup = null!;

    /// <summary>Contains everything that is visible. Fades near the player's character.</summary>
    [Authored]
    private CanvasGroup _content = null!;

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

    /// <summary>Interpolation speed: fraction of the remaining distance per second.</summary>
    [Authored]
    public float pivotLerpSpeed = 8;

    /// <summary>Scale while the target is visible, so that the indicator covers less of the fight there.</summary>
    [Authored]
    private float _sizeInView = 0.75f;

    public Vector2 InitialPivot { get; set; }

    public virtual void Init() => InitialPivot = root.Pivot;

    /// <returns>True if the target is out of view or behind a panel.</returns>
    public bool ApplyPosition(Vector3 targetPosition, Compass compass)
    {
        if (compass.compassCamera is not { } camera)
            return false;
        OnScreenIconsPositionHelper.IconPositionInfo info = OnScreenIconsPositionHelper.GetIconPosition(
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
        root.Object.LocalAngles = new(0, 0, Trig.Atan2(at.Y, at.X) * (180 / MathF.PI) - 90);
        alertRoot.Object.Rotation = Quaternion.Identity;
        if (circleRoot.Exists())
            circleRoot.Object.Rotation = Quaternion.Identity;
        if (timerRoot.Exists())
            timerRoot.Object.Rotation = Quaternion.Identity;
        _content.Alpha = compass.GetOpacity(root);
        return isOutOfView;
    }

    /// <summary>Restores the colours of icon, arrow and ring, with the indicator's opacity.</summary>
    public void ApplyIconColor()
    {
        alertImage.Color = arrowImage.Color = alertColor.WithAlpha(rootImage.OrNull()?.Color.A ?? 1);
        if (fillImage.Exists())
            fillImage.Color = alertImage.Color;
    }
}
