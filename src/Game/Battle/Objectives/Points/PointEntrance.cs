using KNet;

namespace Game;

/// <summary>The volume of a point, and who lives and stands in it. Empty on clients.</summary>
public abstract class PointEntrance : FastBehaviour
{
    /// <summary>All who live and stand here, whether they count or not.</summary>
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

    protected internal override void OnFixedUpdateEvent() => RemoveFirstDead();

    /// <summary>False when all who are listed live.</summary>
    protected bool RemoveFirstDead()
    {
        int gone = Characters.FindIndex(static c => !c.Exists() || c.IsDead);
        if (gone < 0)
            return false;
        Characters.RemoveAt(gone);
        Recalculate();
        return true;
    }

    /// <summary>Finds out anew who counts.</summary>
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
