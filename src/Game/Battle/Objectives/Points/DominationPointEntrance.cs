using KNet;

namespace Game;

/// <summary>The volume of a domination or neutral point, and who stands in it. Empty on clients.</summary>
public sealed class DominationPointEntrance : FastBehaviour
{
    public List<Character> Characters { get; } = [];
    public int DefendersInside { get; private set; }
    public int AttackersInside { get; private set; }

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
        for (int i = Characters.Count - 1; i >= 0; i--)
            if (!Characters[i].Exists() || Characters[i].IsDead)
            {
                Characters.RemoveAt(i);
                Recalculate();
            }
    }

    public void Recalculate()
    {
        AttackersInside = DefendersInside = 0;
        foreach (Character character in Characters)
        {
            AttackersInside += character.GetTeamId() == TeamId.GANG ? 1 : 0;
            DefendersInside += character.GetTeamId() == TeamId.SWAT ? 1 : 0;
        }
    }
}
