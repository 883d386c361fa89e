namespace Game;

/// <summary>Data about a kill by a vehicle, for the conditions of badges.</summary>
public sealed class VehicleDamageEventContext : PatchEventContext
{
    public DamageType VehicleDamageType = DamageType.Vehicle;
}
