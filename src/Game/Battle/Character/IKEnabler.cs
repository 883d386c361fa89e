namespace Game;

/// <summary>Holds a hand to a grip while the animation state runs.</summary>
public sealed class IKEnabler : StateHook
{
    [Authored]
    private Limb _ikType;

    [Authored]
    private string _targetName = "";
}
