/*
 * Hands the authored graph, which may be null, to the character's animator. The previous graph
 * isn't kept, so SupportsRevert is false and reverting throws.
 */
namespace Game;

/// <summary>Replaces the character's animation graph.</summary>
public sealed class AnimatorModificator : AbstractModificator
{
    [Authored]
    private AnimatorGraph? _override;

    public override bool SupportsMultipleActivations => true;
    public override bool SupportsRevert => false;

    public override void Modify(Character character) => character.Animator.Graph = _override;

    public override void RevertModifications(Character character) => throw new NotSupportedException();
}
