namespace Engine;

/// <summary>Makes its rectangle as large as what is in it, whatever size the rectangle was given.</summary>
public class FitToContent : Component
{
    [Authored]
    public bool Horizontal { get; set; } = true;

    [Authored]
    public bool Vertical { get; set; } = true;

    internal override void Joined() => UiRect.Of(Object);
}
