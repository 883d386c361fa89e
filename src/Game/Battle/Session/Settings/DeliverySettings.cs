namespace Game;

/// <summary>Settings of the delivery mode, in which teams push a cart.</summary>
public sealed class DeliverySettings : BaseModeSettings;
