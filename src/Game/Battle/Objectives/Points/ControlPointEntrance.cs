using KNet;

namespace Game;

/// <summary>The volume of a control point, and who stands in it. Empty on clients.</summary>
public class ControlPointEntrance : FastBehaviour
{
    [Authored]
    public bool AllowCharactersInsideVehicle;

    [Authored]
    public bool AllowInvisibleCharacters;

    /// <summary>Who counts has been found out anew.</summary>
    public event Action? OnRecalculate;

    /// <summary>All who live and stand here, whether they count or not.</summary>
    public List<Character> Characters { get; } = [];

    /// <summary>Those who count.</summary>
    public List<Character> AllowedCharacters { get; } = [];
    public int DefendersInside { get; protected set; }
    public int AttackersInside { get; protected set; }

    public bool IsInside(Character character) => Characters.Contains(character);

    protected override void OnWake()
    {
        base.OnWake();
        if (NetworkEnviroment.IsClient)
            return;
        AddEvent(EventType.OnTriggerEnter);
        AddEvent(EventType.OnTriggerExit);
        AddEvent(EventType.OnFixedUpdate);
    }

    protected internal override void OnTriggerEnterEvent(Collider other)
    {
        if (other.Object.GetAbove<Character>() is not { IsDead: false } character || IsInside(character))
            return;
        Characters.Add(character);
        Recalculate();
    }

    protected internal override void OnTriggerExitEvent(Collider other)
    {
        if (other.Object.GetAbove<Character>(true) is not { } character)
            return;
        Characters.Remove(character);
        Recalculate();
    }

    protected internal override void OnFixedUpdateEvent()
    {
        for (int i = 0; i < Characters.Count; i++)
        {
            if (Characters[i].Exists() && !Characters[i].IsDead)
                continue;
            Characters.RemoveAt(i);
            Recalculate();
            return;
        }
    }

    public virtual void Recalculate()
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

    protected void CountSides(List<Character> characters)
    {
        AttackersInside = DefendersInside = 0;
        foreach (Character character in characters)
        {
            AttackersInside += character.GetTeamId() == TeamId.GANG ? 1 : 0;
            DefendersInside += character.GetTeamId() == TeamId.SWAT ? 1 : 0;
        }
    }
}
