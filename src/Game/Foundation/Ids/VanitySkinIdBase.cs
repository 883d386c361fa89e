namespace Game;

/// <summary>Base of the skin ids of vanity items.</summary>
public class VanitySkinIdBase
{
    [Authored]
    public int value;
}
