namespace Engine;

/// <summary>The visual state of a control.</summary>
public enum ControlLook
{
    Normal,
    Highlighted,
    Pressed,
    Disabled,
}
