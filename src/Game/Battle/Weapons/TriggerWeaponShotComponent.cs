using KNet;

namespace Game;

/// <summary>Tells clients that a weapon has fired.</summary>
public sealed class TriggerWeaponShotComponent
    : TriggerComponent<TriggerWeaponShotComponent.TriggerWeaponShotMessage>
{
    public sealed class TriggerWeaponShotMessage() : AbstractTriggerMessage(60);
}
