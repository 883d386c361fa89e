/*
 * Shows one kill and is reused for later ones. Init fills in the names, colours and icon and
 * starts the Show coroutine, which slides the background in, waits for the lifetime and fades the
 * entry out. Meanwhile OnUpdateEvent shortens names that turn out too wide, and Hide ends
 * everything at once.
 */
namespace Game.UI;

/// <summary>An entry of the kill feed: slides in, stays for a while and fades out.</summary>
public sealed class BattleLogElement : FastBehaviour
{
    [Authored]
    private CustomCanvasGroup _customCanvasGroup = null!;

    [Authored]
    private float _lifeTime = 6;

    [Authored]
    private float _appearanceTime = 0.2f;

    [Authored]
    private Curve _appearanceCurve = new();

    [Authored]
    private Image _deathCouseImage = null!;

    [Authored]
    private Text _killerLabel = null!;

    [Authored]
    private Text _perishedLabel = null!;

    /// <summary>Starts beside the entry and slides into it.</summary>
    [Authored]
    private UiRect _backRectTransform = null!;

    /// <summary>Has the colour of the killer's name.</summary>
    [Authored]
    private Image? _coloredTag;

    /// <summary>
    /// A name is shortened only if it is wider than this and also longer than _truncatedNickLength.
    /// </summary>
    [Authored]
    private float _maxNameLabelWidth = 150;

    [Authored]
    private int _truncatedNickLengthParameter = 6;

    private UiRect _rectTransform = null!;
    /// <summary>
    /// Characters kept before the dots. The clan tag limit is added to the authored length: 6 with
    /// a limit of 4 gives 10.
    /// </summary>
    private int _truncatedNickLength;
    private bool _killerNameTruncated;
    private bool _victimNameTruncated;

    public UiRect RectTransform => _rectTransform;

    protected override void OnWake()
    {
        base.OnWake();
        _rectTransform = Object.Get<UiRect>()!;
        _truncatedNickLength = _truncatedNickLengthParameter + ClansConfig.Instance.clanTagCharsLimit;
        AddEvent(EventType.OnUpdate);
    }

    public void Init(string killer, string victim, Sprite cause, Color killerColor, Color victimColor)
    {
        // The entry is reused, so the new names must be allowed to be shortened again.
        _killerNameTruncated = _victimNameTruncated = false;
        _killerLabel.Object.IsActive = killer != "";
        _killerLabel.Color = killerColor;
        _killerLabel.Value = killer;
        if (_coloredTag.Exists())
        {
            _coloredTag.Object.IsActive = killer != "";
            _coloredTag.Color = killerColor;
        }
        _perishedLabel.Color = victimColor;
        _perishedLabel.Value = victim;
        _deathCouseImage.Sprite = cause;
        // Otherwise the coroutine of the previous kill would go on and fade out the new one too
        // early.
        StopTasks();
        Run(Show());
    }

    public void Hide()
    {
        StopTasks();
        _customCanvasGroup.SetActive(false, true, false);
    }

    private IEnumerator<Wait> Show()
    {
        _customCanvasGroup.SetActive(true, true, false);
        for (float timer = 0; timer < _appearanceTime; timer += Clock.Delta)
        {
            Slide(_appearanceCurve.Evaluate(timer / _appearanceTime));
            yield return Wait.Frame;
        }
        // The loop ends without drawing the final position, because it stops as soon as the timer
        // reaches the appearance time.
        Slide(1);
        yield return Wait.Seconds(_lifeTime);
        _customCanvasGroup.SetActive(false);
    }

    /// <summary>
    /// Moves the background left by a share of its own width. At a width of 200, X goes from 0 to
    /// -200. The clamp cuts off any overshoot of the curve.
    /// </summary>
    private void Slide(float part) =>
        _backRectTransform.AnchoredPosition = _backRectTransform.AnchoredPosition with
        {
            X = -_backRectTransform.Rect.Width * Math.Clamp(part, 0, 1),
        };

    protected internal override void OnUpdateEvent()
    {
        if (!_customCanvasGroup.Enabled)
            return;
        Truncate(_killerLabel, ref _killerNameTruncated);
        Truncate(_perishedLabel, ref _victimNameTruncated);
    }

    private void Truncate(Text label, ref bool isDone)
    {
        string name = label.Value;
        if (isDone || name.Length <= _truncatedNickLength || label.PreferredWidth <= _maxNameLabelWidth)
            return;
        // Without this, a label still too wide would be cut and given dots again at each update.
        isDone = true;
        // Don't split a surrogate pair.
        int length = _truncatedNickLength - (char.IsHighSurrogate(name[_truncatedNickLength - 1]) ? 1 : 0);
        label.Value = name[..length] + "...";
        // The position depends on the width of the background, which can change with the text.
        Slide(1);
    }
}
