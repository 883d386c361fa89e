namespace Game;

/// <summary>A cargo on its way.</summary>
public sealed class DeliverySettings : BaseModeSettings;
