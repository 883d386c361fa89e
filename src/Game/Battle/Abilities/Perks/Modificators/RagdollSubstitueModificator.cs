namespace Game;

/// <summary>Goes up in something else instead of falling.</summary>
public sealed class RagdollSubstitueModificator : AbstractModificator
{
    [Authored]
    private SceneObject? _ragdollSubstituteEffect;

    public override bool SupportsMultipleActivations => true;
    public override bool SupportsRevert => false;

    public override void Modify(Character character) =>
        character.modificators.ragdollSubstituteEffect = _ragdollSubstituteEffect;
}
