namespace Game;

/// <summary>Settings of the assault mode, in which teams attack bunkers.</summary>
public sealed class AssaultSettings : BaseModeSettings;
