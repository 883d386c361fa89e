#pragma warning disable CS8981 // named so by the levels
namespace Game;

/// <summary>Marker component without behaviour, which some levels contain.</summary>
public sealed class autoswitcher_from_particles : Component;
