namespace Host;

/// <summary>What happens to the first human player, staged alike on a server and offline.</summary>
public enum Incident
{
    TakesFlag,
    BringsFlag,
    GetsIntoVehicle,

    /// <summary>By a vehicle without a driver.</summary>
    IsRunOver,
}
