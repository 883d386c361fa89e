namespace Game;

/// <summary>Moves in a way of its own.</summary>
public sealed class AnimatorModificator : AbstractModificator
{
    [Authored]
    private AnimatorGraph? _override;

    public override bool SupportsMultipleActivations => true;
    public override bool SupportsRevert => false;

    public override void Modify(Character character) => character.Animator.Graph = _override;

    public override void RevertModifications(Character character) => throw new NotSupportedException();
}
