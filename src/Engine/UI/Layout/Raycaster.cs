namespace Engine;

/// <summary>Enables or disables pointer events for a canvas. A canvas without one receives them.</summary>
public class Raycaster : Component;
