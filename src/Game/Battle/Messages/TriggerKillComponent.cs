using KNet;

namespace Game;

/// <summary>Tells everybody who killed whom.</summary>
public sealed class TriggerKillComponent : TriggerComponent<TriggerKillComponent.TriggerKillMessage>
{
    public Character? victim;
    public ImpactDealer damageDealer;

    protected override void Fill(TriggerKillMessage msg)
    {
        msg.victim = victim;
        msg.damageDealer = damageDealer;
        msg.killstreak = damageDealer
            .character.OrNull()
            ?.Player?.patchState.Counters[PlayerPatchState.KillStreak]
            ?? 1;
    }

    public sealed class TriggerKillMessage() : AbstractTriggerMessage(GameMessageType.TriggerKill)
    {
        /// <summary>The highest number that can be sent.</summary>
        public const int MaxKillStreak = 63;

        /// <summary>The dealer's kills in a row.</summary>
        public int killstreak;
        public Character? victim;

        /// <summary>Only character and damage type travel.</summary>
        public ImpactDealer damageDealer;

        public override void List(Fields f)
        {
            Character? dealer = damageDealer.character;
            DamageType type = damageDealer.damageType;
            if (f.OptionalObject(ref dealer))
                f.Int(ref killstreak, 0, MaxKillStreak);
            f.Enum(ref type, 0, (int)DamageType.Count);
            f.Object(ref victim);
            damageDealer = damageDealer with { character = dealer, damageType = type };
        }
    }
}
