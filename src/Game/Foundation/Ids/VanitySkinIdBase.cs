namespace Game;

/// <summary>The skin of a worn thing.</summary>
public class VanitySkinIdBase
{
    [Authored]
    public int value;
}
