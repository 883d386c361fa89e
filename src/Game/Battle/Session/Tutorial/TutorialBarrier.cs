/*
 * Plays a barrier's opening and closing animations and keeps a flag for the state last applied,
 * with an optional wait before opening.
 */
namespace Game;

/// <summary>A barrier that the tutorial script opens and closes.</summary>
public sealed class TutorialBarrier : Component
{
    [Authored]
    private Animator _barrierAnimator = null!;

    [Authored]
    private string _openAnimationName = "";

    [Authored]
    private string _closeAnimationName = "";

    /// <summary>Played when the barrier opens.</summary>
    [Authored]
    private AudioClipPlayer? _openAudioPlayer;

    [Authored]
    private bool _opened;

    public bool IsBarrierOpened
    {
        get => _opened;
        // Changes the flag only; neither animation nor sound is played.
        set => _opened = value;
    }

    /// <param name="delay">In seconds of game time.</param>
    [CalledByContent]
    public void Open(float delay)
    {
        // With a positive delay, the flag, animation and sound all wait for the coroutine; with
        // zero or less, they change within this call.
        if (delay > 0)
            Run(OpenLater(delay));
        else
            OpenNow();
    }

    private IEnumerator<Wait> OpenLater(float delay)
    {
        yield return Wait.Seconds(delay);
        OpenNow();
    }

    private void OpenNow()
    {
        _opened = true;
        _barrierAnimator.Play(_openAnimationName);
        _openAudioPlayer.OrNull()?.Play();
    }

    [CalledByContent]
    public void Close()
    {
        _opened = false;
        _barrierAnimator.Play(_closeAnimationName);
    }
}
