namespace Game.UI;

/// <summary>A button of the battle's screen.</summary>
public partial class ActionButton : FastBehaviour
{
    [Pending("whether it was pressed; a press is told once")]
    public bool IsPressed() => false;
}
