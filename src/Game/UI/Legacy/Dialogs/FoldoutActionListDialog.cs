/*
 * Runs a pop-up list that unfolds from a point on the screen and folds back when closed. Show
 * fills the reusable buttons, lets CalculateViewLocation choose the pivot and the mirroring, and
 * starts Fold; Hide runs the same coroutine in reverse. Both stop running tasks first, so that two
 * folds never compete for the scale. Init connects the hide button, so it has to be called before
 * a click outside can close the list.
 */
using ButtonData = Game.UI.FoldoutActionListDialogButton.Data;

namespace Game.UI;

/// <summary>A context menu with actions for a player or an invitation, opened at the pointer.</summary>
public sealed partial class FoldoutActionListDialog : Component
{
    [Authored]
    private UiRect _root = null!;

    [Authored]
    private Canvas _canvas = null!;

    [Authored]
    private Raycaster _raycaster = null!;

    /// <summary>Its fade time is also the duration of folding.</summary>
    [Authored]
    private CustomCanvasGroup _canvasGroup = null!;

    [Authored]
    private Column _verticalLayoutGroup = null!;

    /// <summary>Covers the screen behind the list; a click outside the list closes it.</summary>
    [Authored]
    private Button _hideButton = null!;

    [Authored]
    private FoldoutActionListDialogElement _headerElement = null!;

    [Authored]
    private Text _headerLabel = null!;

    [Authored]
    private UiRect _backTop = null!;

    [Authored]
    private UiRect _backBottom = null!;

    [Authored]
    private Curve _scaleCurve = Curve.Linear(0, 0, 1, 1);

    [Authored]
    private FoldoutActionListDialogButton _buttonTemplate = null!;

    /// <summary>
    /// Grows to the longest list shown so far and is reused. After a list of five, a list of three
    /// leaves the last two buttons inactive.
    /// </summary>
    private readonly List<FoldoutActionListDialogButton> _buttons = [];
    /// <summary>
    /// Remembered from Show, so that Hide folds towards the same side.
    /// </summary>
    private bool _fromRight;
    /// <summary>
    /// Turns false as soon as closing starts, so a held Escape key does not restart the fold in
    /// each frame.
    /// </summary>
    private bool _isEnabled;

    public Canvas Canvas => _canvas;
    internal IReadOnlyList<FoldoutActionListDialogButton> Buttons => _buttons;

    public void Init()
    {
        foreach (FoldoutActionListDialogButton button in _buttons)
            button.Object.DestroyNow();
        _buttons.Clear();
        // Clearing first keeps repeated calls of Init from stacking handlers.
        _hideButton.Clicked.Clear();
        _hideButton.Clicked.Add(() => Hide(false));
    }

    protected override void OnFrame()
    {
        if (_isEnabled && _canvas.IsEnabled && Keys.Held(Key.Escape))
            Hide(false);
    }

    /// <summary>Canvas units per pixel.</summary>
    public static float GetScreenScaleCoeff()
    {
        CustomCanvasScaler scaler = UIManager.Instance.CanvasScaler;
        // The scaler's reference height counts on wide screens, the width on others. With a
        // reference height of 1080 and a screen 2160 pixels high the result is 0.5, so a pointer
        // at pixel 800 is at 400 units.
        return scaler.IsWideScreen
            ? scaler.Reference.Y / App.ScreenSize.Y
            : scaler.Reference.X / App.ScreenSize.X;
    }

    /// <summary>Opens the list at the pointer.</summary>
    public void Show(ButtonData[] buttonsData, string? header, bool immediately) =>
        Show(buttonsData, Pointers.Mouse.Position * GetScreenScaleCoeff(), header, immediately);

    /// <param name="position">In canvas units from the bottom left.</param>
    public void Show(ButtonData[] buttonsData, Vector2 position, string? header, bool immediately)
    {
        _headerLabel.Value = header ?? "";
        _headerElement.SetActive(!string.IsNullOrEmpty(header));
        while (_buttons.Count < buttonsData.Length)
            _buttons.Add(_buttonTemplate.Clone(_root.Object));
        for (int i = 0; i < _buttons.Count; i++)
        {
            _buttons[i].SetActive(i < buttonsData.Length);
            // Closes the list, because the available actions may change with the one selected.
            if (i < buttonsData.Length)
                _buttons[i].SetData(buttonsData[i], () => Hide(false));
        }
        // Has to follow the loop above, so that newly cloned buttons are flipped too, and precede
        // Fold, which reads _fromRight.
        _fromRight = CalculateViewLocation(position, buttonsData.Length);
        StopTasks();
        Run(Fold(false, immediately));
    }

    public void Hide(bool immediately)
    {
        StopTasks();
        Run(Fold(true, immediately));
    }

    /// <summary>Opens the list away from the nearest edges of the screen.</summary>
    /// <returns>True if it opens to the left.</returns>
    private bool CalculateViewLocation(Vector2 position, int count)
    {
        Vector2 middle = App.ScreenSize * GetScreenScaleCoeff() / 2;
        float pivot = GetPivot(
            count,
            _verticalLayoutGroup.Spacing.Y,
            _buttonTemplate.Object.Get<UiRect>()!.Height,
            position.Y >= middle.Y
        );
        // Anchored to the bottom left corner, the origin from which position is measured.
        _root.AnchorMin = _root.AnchorMax = Vector2.Zero;
        _root.Pivot = _root.Pivot with { Y = pivot };
        _root.AnchoredPosition = position;
        // The two backgrounds meet at the pivot: at 0.25 the upper one covers the top three
        // quarters and the lower one the rest.
        Stretch(_backTop, pivot, 1);
        Stretch(_backBottom, 0, pivot);
        bool fromRight = position.X > middle.X;
        // A negative X scale mirrors the whole list; the flips below turn the content back so that
        // it stays readable.
        _root.Object.LocalScale = new(fromRight ? -1 : 1, 1, 1);
        _headerElement.Flip(fromRight);
        foreach (FoldoutActionListDialogButton button in _buttons)
            button.Flip(fromRight);
        return fromRight;
    }

    /// <summary>
    /// Up to two entries are centred on the pointer. Longer lists have their nearest entry there.
    /// </summary>
    internal static float GetPivot(int count, float spacing, float height, bool isUpperHalf)
    {
        if (count <= 2)
            return 0.5f;
        // Puts the pivot two spacings from the edge. Four entries of height 50 with spacing 10
        // make 250 units, so the pivot is 20 / 250 = 0.08: past the margin of 10 and 10 units into
        // the nearest entry. In the upper half it becomes 0.92, and the list extends downwards.
        float pivot = 2 * spacing / (height * count + (count + 1) * spacing);
        return isUpperHalf ? 1 - pivot : pivot;
    }

    private static void Stretch(UiRect part, float from, float to)
    {
        part.AnchorMin = new(0, from);
        part.AnchorMax = new(1, to);
        part.OffsetMin = part.OffsetMax = Vector2.Zero;
    }

    private IEnumerator<Wait> Fold(bool hide, bool immediately)
    {
        _isEnabled = !hide;
        _canvas.IsEnabled = true;
        // Clicks are blocked while the list moves, but the canvas stays on so that closing is
        // visible too.
        _raycaster.IsEnabled = false;
        float mirror = _fromRight ? -1 : 1;
        float duration = _canvasGroup.FadeTime;
        if (!immediately)
            _canvasGroup.SetActive(!hide, false, false);
        for (float time = 0; !immediately && time < duration; )
        {
            yield return Wait.Frame;
            // Clamping makes the last step evaluate the curve exactly at its end. A duration of
            // zero skips the loop, and with it the division.
            time = Math.Min(time + Clock.RealDelta, duration);
            float scale = _scaleCurve.Evaluate(hide ? 1 - time / duration : time / duration);
            _root.Object.LocalScale = VectorUtils.Near(new Vector3(scale * mirror, scale, 1));
        }
        _canvas.IsEnabled = _raycaster.IsEnabled = !hide;
        _canvasGroup.SetActive(!hide, true, false);
        _root.Object.LocalScale = hide ? VectorUtils.Near(Vector3.Zero) : new(mirror, 1, 1);
    }
}
