/*
 * Replicates the play time of a ClipPlayer: Capture samples it, and on clients, where OnAwaked
 * sets the clip's speed to 0, Show moves it on from the received states.
 */
namespace KNet;

/// <summary>Replicates how far an animation clip has played. Clients never play it backwards.</summary>
public sealed class SyncAnimationComponent : SyncComponent<SyncAnimationComponent.SyncAnimationMessage>
{
    private const float Precision = 0.01f;

    private ClipPlayer _animation = null!;
    private int _clipLength;

    protected override void OnAwaked()
    {
        _animation = Object.Get<ClipPlayer>()!;
        // Rounded up, so that the end of the clip still fits the whole-number range in List: a
        // length of 2.3 gives the range 0 to 3.
        _clipLength = (int)MathF.Ceiling(_animation.Length);
        if (!NetworkEnviroment.IsClient)
            return;
        _animation.Speed = 0;
        _animation.Play();
    }

    protected override void Capture(SyncAnimationMessage live) => live.animationTime = _animation.Time;

    /// <summary>
    /// If the clip is at 1.5 and the states interpolate to 1.4, it stays at 1.5.
    /// </summary>
    protected override void Show(SyncAnimationMessage from, SyncAnimationMessage to, float t) =>
        _animation.Time = Math.Max(_animation.Time, Ease.Lerp(from.animationTime, to.animationTime, t));

    public sealed class SyncAnimationMessage() : AbstractSyncMessage(MessageType.SyncAnimation)
    {
        public float animationTime;

        public override void List(Fields f) =>
            f.Float(ref animationTime, 6, 0, ((SyncAnimationComponent)owner!)._clipLength, Precision);
    }
}
