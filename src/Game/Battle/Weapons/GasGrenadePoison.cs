using KNet;

namespace Game;

/// <summary>Gives buffs to the characters inside a gas cloud, again in each physics step.</summary>
public sealed class GasGrenadePoison : FastBehaviour
{
    [Authored]
    private BuffId _buffId;

    [Authored]
    private BuffId[] _buffs = [];

    [Authored]
    private DamageType _damageType;

    public Character? Owner;

    private BuffData[]? _buffDataOverride;
    private AbilityId _buffDataOwner;

    /// <summary>Replaces the authored buffs by those of an ability.</summary>
    public void OverrideBuffData(BuffData[] data, AbilityId owner) =>
        (_buffDataOverride, _buffDataOwner) = (data, owner);

    protected override void OnWake()
    {
        base.OnWake();
        if (!NetworkEnviroment.IsClient)
            AddEvent(EventType.OnTriggerStay);
    }

    protected internal override void OnTriggerStayEvent(Collider other)
    {
        // A character's colliders are direct children of his object.
        if (
            !IsEnabled
            || other.Object.Parent?.Get<Character>() is not { } character
            || !character.buffLogic.Exists()
        )
            return;
        int now = NetworkEnviroment.TimeManager.CurrentTime;
        ImpactDealer dealer = new(Owner, null, _damageType);
        if (_buffDataOverride != null)
        {
            foreach (BuffData buff in _buffDataOverride)
                character.buffLogic.ApplyAbilityGeneratedBuff(buff, now, dealer, _buffDataOwner, 0);
            return;
        }
        if (_buffId.value != 0)
            character.buffLogic.ApplyBuff(_buffId, now, dealer);
        foreach (BuffId buff in _buffs)
            character.buffLogic.ApplyBuff(buff, now, dealer);
    }
}
