namespace Game.UI.GameScreenComponents;

/// <summary>A stick on the screen, moved by mouse, finger or keys.</summary>
public sealed class ScreenJoystick : FastBehaviour { }
