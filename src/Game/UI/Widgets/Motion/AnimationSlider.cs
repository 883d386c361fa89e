/*
 * Lets the fill of an image follow its slider: each reported change starts a coroutine that raises
 * the fill at a constant rate, then calls the given action. A new change stops the running fill,
 * together with an action it has not called yet.
 */
namespace Game.UI2;

/// <summary>Animates the fill of an image when the value of its slider changes.</summary>
public sealed class AnimationSlider : Component
{
    private const float StepTime = 0.01f;
    private const float Step = 0.008f;

    [Authored]
    private Image? _image;

    [Authored]
    private ShardSlider? _shardSlider;

    private Coroutine? _filling;

    protected override void OnWake()
    {
        _image ??= Object.Get<Image>();
        _shardSlider ??= Object.Parent?.Get<ShardSlider>();
        if (_shardSlider.Exists())
            _shardSlider.OnSliderChangeAction += OnChange;
    }

    protected override void OnDestroyed()
    {
        if (_shardSlider.Exists())
            _shardSlider.OnSliderChangeAction -= OnChange;
    }

    private void OnChange(float from, float to, Action? action, bool refill)
    {
        _filling?.Stop();
        // Nothing can be animated here, so the end value and the action come at once.
        if (!Object.IsActiveInTree || !_image.Exists())
        {
            if (_image.Exists())
                _image.FillAmount = to;
            action?.Invoke();
            return;
        }
        _filling = Run(Fill(refill ? 0 : from, to, action));
    }

    private IEnumerator<Wait> Fill(float from, float to, Action? action)
    {
        for (double start = Clock.Now; ; )
        {
            // This is 0.8 per second, so filling from 0 to 1 takes 1.25 s. If to is below from,
            // the first pass sets it directly.
            float at = from + (float)(Clock.Now - start) / StepTime * Step;
            _image!.FillAmount = Math.Min(at, to);
            if (at >= to)
                break;
            yield return Wait.Frame;
        }
        if (action == null)
            yield break;
        yield return Wait.Seconds(0.5f);
        action();
    }
}
