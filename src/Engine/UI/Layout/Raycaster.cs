namespace Engine;

/// <summary>Switch for the pointers of a canvas. A canvas without one takes pointers.</summary>
public class Raycaster : Component;
