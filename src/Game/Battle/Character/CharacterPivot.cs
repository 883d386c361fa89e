namespace Game;

/// <summary>Keeps a point at the same share of the mover's height.</summary>
public sealed class CharacterPivot : FastBehaviour
{
    [Authored]
    private Mover _reference = null!;
}
