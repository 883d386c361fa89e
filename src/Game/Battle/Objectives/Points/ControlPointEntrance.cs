namespace Game;

/// <summary>The trigger volume of a control point, which can ignore some of the characters inside.</summary>
public class ControlPointEntrance : PointEntrance
{
    [Authored]
    public bool AllowCharactersInsideVehicle;

    [Authored]
    public bool AllowInvisibleCharacters;

    /// <summary>Raised when the list of counted characters has been updated.</summary>
    public event Action? OnRecalculate;

    /// <summary>The characters that count.</summary>
    public List<Character> AllowedCharacters { get; } = [];

    public override void Recalculate()
    {
        AllowedCharacters.Clear();
        foreach (Character character in Characters)
            if (Counts(character))
                AllowedCharacters.Add(character);
        CountSides(AllowedCharacters);
        OnRecalculate?.Invoke();
    }

    private bool Counts(Character character) =>
        character.Exists()
        && !character.IsDead
        && (AllowCharactersInsideVehicle || !character.IsInsideVehicle())
        && (
            AllowInvisibleCharacters
            || !character.battleLogic.Exists()
            || !character.battleLogic.sync.IsHiddenByInvisibility
        );
}
