/*
 * Turns the pointer phases of one UI element into plain C# events. OnWake looks up the rectangle
 * and the optional press animation on the same object. Pointer then receives each phase, and
 * passes the event data on unchanged to the subscribers of the matching event.
 */
namespace Game.UI;

/// <summary>Forwards all press and drag events of its element.</summary>
public sealed class TapButton : Component, IPointerTarget
{
    public event Action<PointerEvent>? OnPointerDown;
    public event Action<PointerEvent>? OnPointerUp;
    public event Action<PointerEvent>? OnBeginDrag;
    public event Action<PointerEvent>? OnDrag;
    public event Action<PointerEvent>? OnEndDrag;

    // Public so that owners can change colours and icons.
    [Authored]
    public Image? background;

    [Authored]
    public Image? body;

    private ButtonScaleAnimation? _buttonScaleAnimation;

    public UiRect RectTransform { get; set; } = null!;

    /// <summary>
    /// Must name the same phases as the cases in Pointer, so extend both together.
    /// </summary>
    public PointerPhase Phases =>
        PointerPhase.Down
        | PointerPhase.Up
        | PointerPhase.BeginDrag
        | PointerPhase.Drag
        | PointerPhase.EndDrag;

    /// <summary>
    /// RectTransform is null until this has run.
    /// </summary>
    protected override void OnWake()
    {
        RectTransform = Object.Get<UiRect>()!;
        _buttonScaleAnimation = Object.Get<ButtonScaleAnimation>();
    }

    public void Pointer(PointerEvent e, PointerPhase phase)
    {
        switch (phase)
        {
            case PointerPhase.Down:
                // The animation starts before the subscribers run. Objects without the animation
                // component just skip it.
                _buttonScaleAnimation.OrNull()?.Play();
                OnPointerDown?.Invoke(e);
                break;
            case PointerPhase.Up:
                OnPointerUp?.Invoke(e);
                break;
            case PointerPhase.BeginDrag:
                OnBeginDrag?.Invoke(e);
                break;
            case PointerPhase.Drag:
                OnDrag?.Invoke(e);
                break;
            case PointerPhase.EndDrag:
                OnEndDrag?.Invoke(e);
                break;
        }
    }
}
