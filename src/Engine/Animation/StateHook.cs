namespace Engine;

/// <summary>Rules tied to an animator's state. One instance serves every animator of the graph.</summary>
public abstract class StateHook
{
    public virtual void Entered(Animator animator) { }

    public virtual void Left(Animator animator) { }
}
