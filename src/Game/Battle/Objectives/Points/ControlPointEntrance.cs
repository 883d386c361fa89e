namespace Game;

/// <summary>The volume of a control point, which can leave out some of those inside.</summary>
public class ControlPointEntrance : PointEntrance
{
    [Authored]
    public bool AllowCharactersInsideVehicle;

    [Authored]
    public bool AllowInvisibleCharacters;

    /// <summary>Who counts has been found out anew.</summary>
    public event Action? OnRecalculate;

    /// <summary>Those who count.</summary>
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
