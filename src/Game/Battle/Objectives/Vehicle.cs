namespace Game;

/// <summary>A vehicle with its seats.</summary>
public sealed class Vehicle : FastBehaviour
{
    public VehicleClass VehicleClass { get; private set; }
    public List<Controllable> Seats { get; } = [];
}
