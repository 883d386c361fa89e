namespace Game;

/// <summary>A team's base in capture the flag.</summary>
public sealed class FlagDropoffZone : FastBehaviour
{
    [Pending("whether the character stands in any of the zones")]
    public static bool IsCharacterInside(Character character) => false;
}
