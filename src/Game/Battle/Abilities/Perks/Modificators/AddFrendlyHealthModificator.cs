/*
 * Heals the team around a character by a share of each one's own maximum health, once per
 * activation. Modify does nothing unless he is reloading at that moment.
 */
namespace Game;

/// <summary>When the character reloads, he and the teammates around him are healed.</summary>
public sealed class AddFrendlyHealthModificator : AbstractModificator
{
    [Authored]
    private int _radius = 3;

    [Authored]
    private float _percentHealth = 30;

    [Authored]
    private float _effectDurationSec = 60;

    [Authored]
    private FxId effect;
    private readonly List<Character> _around = [];

    public override bool SupportsMultipleActivations => true;
    public override bool SupportsRevert => false;

    public override void Modify(Character character)
    {
        if (character.reload.OrNull()?.sync.isReloading != true)
            return;
        CharactersAround.FindBelow(character.Object.Position, _radius, _around);
        foreach (Character friend in _around)
        {
            if (friend.GetTeamId() != character.GetTeamId())
                continue;
            Health health = friend.Health;
            // At 30 percent, a friend with 170 of 200 health would get 60 and reach 230, so the
            // next line limits him to 200.
            int healed = (int)(_percentHealth * (health.GetMaxValue() / 100) + health.GetValue());
            health.SetValue(Math.Min(healed, health.GetMaxValue()), ImpactDealer.empty);
            // Show checks the friend; this checks the reloading character, so the effect needs
            // both to be decided on this peer.
            if (!IsClientBehaviour(character))
                Show(friend, effect, _effectDurationSec);
        }
        _around.Clear();
    }
}
