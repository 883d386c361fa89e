namespace Game;

/// <summary>What a badge may ask about a kill by a vehicle.</summary>
public sealed class VehicleDamageEventContext : PatchEventContext
{
    public DamageType VehicleDamageType = DamageType.Vehicle;
}
