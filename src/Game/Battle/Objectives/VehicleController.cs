namespace Utils;

/// <summary>Drives a vehicle by its wheels.</summary>
public sealed class VehicleController : FastBehaviour;
