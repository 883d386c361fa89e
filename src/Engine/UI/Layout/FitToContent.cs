namespace Engine;

/// <summary>Resizes its rectangle to its content, whatever size was set.</summary>
public class FitToContent : Component
{
    [Authored]
    public bool Horizontal { get; set; } = true;

    [Authored]
    public bool Vertical { get; set; } = true;

    internal override void Joined() => UiRect.Of(Object);
}
