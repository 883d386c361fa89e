/*
 * Supplies the camera height factor, a constant 1, so multiplying by it changes nothing.
 */
namespace Game.CharacterLogic;

/// <summary>The character's modified statistics.</summary>
public sealed class ModificatorsLogic : AbstractLogic
{
    [Pending("the base height through its modifiers")]
    public float CameraHeightMult => 1;
}
