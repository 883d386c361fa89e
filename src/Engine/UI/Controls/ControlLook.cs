namespace Engine;

/// <summary>How a control shows what can be done with it now.</summary>
public enum ControlLook
{
    Normal,
    Highlighted,
    Pressed,
    Disabled,
}
