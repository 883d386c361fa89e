namespace Game;

/// <summary>A vehicle with its seats.</summary>
public sealed class Vehicle : FastBehaviour
{
    [Authored]
    private DestructionConfig.VehicleClass _vehicleClass;

    [Authored]
    private bool _isTank;

    public DestructionConfig.VehicleClass VehicleClass => _vehicleClass;
    public bool IsTank => _isTank;
    public List<Controllable> Seats { get; } = [];

    /// <summary>Somebody drives: nobody need be shown the way.</summary>
    [Pending("switches the markers off")]
    public void HideMarkers() { }
}
