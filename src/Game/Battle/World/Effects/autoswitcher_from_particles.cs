#pragma warning disable CS8981 // named so by the levels
namespace Game;

/// <summary>A mark that older levels carry.</summary>
public sealed class autoswitcher_from_particles : Component;
