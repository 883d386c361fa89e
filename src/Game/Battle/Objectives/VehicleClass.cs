namespace Game;

/// <summary>How heavy a vehicle is against what stands in its way.</summary>
[Pending("has its members")]
public enum VehicleClass;
