namespace Game;

/// <summary>The volume of a control point.</summary>
public sealed class ControlPointEntrance : FastBehaviour
{
    public List<Character> Characters { get; } = [];

    public bool IsInside(Character character) => Characters.Contains(character);

    public int DefendersInside { get; private set; }
    public int AttackersInside { get; private set; }

    [Authored]
    public bool AllowCharactersInsideVehicle;

    [Authored]
    public bool AllowInvisibleCharacters;
}
