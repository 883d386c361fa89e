namespace Game;

/// <summary>Replaces the character's ragdoll with an effect at death.</summary>
public sealed class RagdollSubstitueModificator : AbstractModificator
{
    [Authored]
    private SceneObject? _ragdollSubstituteEffect;

    public override bool SupportsMultipleActivations => true;
    public override bool SupportsRevert => false;

    public override void Modify(Character character) =>
        character.modificators.ragdollSubstituteEffect = _ragdollSubstituteEffect;
}
