namespace Game.UI.GameScreenComponents;

/// <summary>Lets a spectator choose whom to follow.</summary>
public sealed partial class SpectatorController : Component
{
    /// <summary>The camera keeps to its target's own direction.</summary>
    public bool IsCameraFixed { get; private set; }
}
