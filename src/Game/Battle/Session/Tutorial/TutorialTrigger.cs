namespace Game;

/// <summary>The player walks into a volume, stays there or leaves it.</summary>
public sealed class TutorialTrigger : TutorialTriggerBase
{
    [Authored]
    private bool _triggerOnEnter = true;

    [Authored]
    private bool _triggerOnStay;

    [Authored]
    private bool _triggerOnExit;

    [Authored]
    private List<Impact> _exitImpacts = [];

    protected override void OnTriggerEnter(Collider other)
    {
        if (_triggerOnEnter && IsLocalCharacter(other))
            Execute();
    }

    protected override void OnTriggerStay(Collider other)
    {
        if (_triggerOnStay && !(_oneShot && _fired) && IsLocalCharacter(other))
            Execute();
    }

    protected override void OnTriggerExit(Collider other)
    {
        if (_triggerOnExit && IsLocalCharacter(other))
            Execute(_exitImpacts);
    }
}
