using KNet;

namespace Game;

/// <summary>The trigger volume of a point, with the living characters inside. Empty on clients.</summary>
public abstract class PointEntrance : FastBehaviour
{
    /// <summary>All living characters inside, whether they count or not.</summary>
    public List<Character> Characters { get; } = [];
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

    /// <summary>
    /// Counts in every step, because a character can start or stop to count without moving: he enters a vehicle, leaves
    /// it or turns invisible.
    /// </summary>
    protected internal override void OnFixedUpdateEvent()
    {
        RemoveFirstDead();
        Recalculate();
    }

    /// <summary>Returns false if no character in the list is dead.</summary>
    protected bool RemoveFirstDead()
    {
        int gone = Characters.FindIndex(static c => !c.Exists() || c.IsDead);
        if (gone < 0)
            return false;
        Characters.RemoveAt(gone);
        return true;
    }

    /// <summary>Updates the counted characters.</summary>
    public virtual void Recalculate() => CountSides(Characters);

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
