namespace Game;

/// <summary>Bunkers.</summary>
public sealed class AssaultSettings : BaseModeSettings;
