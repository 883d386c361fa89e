namespace KNet;

/// <summary>Sets triggers of the animator on the server and all clients.</summary>
public sealed class TriggerAnimatorComponent
    : TriggerComponent<TriggerAnimatorComponent.TriggerAnimatorMessage>
{
    [Authored]
    private List<TriggerParameter> _triggerParameters = [];

    private Animator? _animator;
    private int _animationTriggerIndex;

    public struct TriggerParameter
    {
        public AnimatorParameter param;
    }

    private Animator? Animator => _animator ??= Object.Get<Animator>();

    protected override void OnWake() =>
        OnTrigger += msg => Play(((TriggerAnimatorMessage)msg).animationTriggerIndex);

    /// <summary>
    /// Sets a trigger immediately, and on clients when they show this time. Unknown names are ignored.
    /// </summary>
    public void SetTrigger(string name)
    {
        int index = 0;
        while (index < _triggerParameters.Count && _triggerParameters[index].param.Name != name)
            index++;
        if (index == _triggerParameters.Count)
            return;
        _animationTriggerIndex = index;
        Play(index);
        Init();
        if (NetworkEnviroment.IsServerBehaviour(NetworkIdentity))
            Trigger();
    }

    private void Play(int index)
    {
        if (index < _triggerParameters.Count)
            Animator.OrNull()?.Trigger(_triggerParameters[index].param.Id);
    }

    protected override void Fill(TriggerAnimatorMessage msg) =>
        msg.animationTriggerIndex = _animationTriggerIndex;

    public sealed class TriggerAnimatorMessage() : AbstractTriggerMessage(MessageType.TriggerAnimator)
    {
        public int animationTriggerIndex;

        public override void List(Fields f) =>
            f.Int(ref animationTriggerIndex, 0, ((TriggerAnimatorComponent)owner!)._triggerParameters.Count);
    }
}
