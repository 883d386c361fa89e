namespace Game;

/// <summary>When the character dies, an effect appears in place of his falling body.</summary>
public sealed class RagdollSubstitueModificator : AbstractModificator
{
    [Authored]
    private SceneObject? _ragdollSubstituteEffect;

    public override bool SupportsMultipleActivations => true;
    public override bool SupportsRevert => false;

    public override void Modify(Character character) =>
        character.modificators.ragdollSubstituteEffect = _ragdollSubstituteEffect;
}
