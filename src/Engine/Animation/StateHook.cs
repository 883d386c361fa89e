namespace Engine;

/// <summary>Callbacks for the states of an animator. One instance serves all animators of the graph.</summary>
public abstract class StateHook
{
    public virtual void Entered(Animator animator) { }

    public virtual void Left(Animator animator) { }
}
