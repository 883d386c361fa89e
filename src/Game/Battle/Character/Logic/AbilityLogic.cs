/*
 * Holds one ability, which OnBegin spawns from the character's spawn data, and passes the
 * character's calls on to it. Its logic runs in ServerUpdate on the server and offline, and in
 * ClientUpdate on clients. Visuals are refreshed after each of these changes except on the server.
 * While there is no ability, the calls do nothing.
 */
using KNet;

namespace Game.CharacterLogic;

/// <summary>One of a character's two abilities: creates it, updates it and resets it.</summary>
public sealed class AbilityLogic : AbstractLogic
{
    [Authored]
    private bool _isFirstAbility;
    private AbstractAbility? _ability;

    public bool IsFirstAbility => _isFirstAbility;
    public AbstractAbility? Ability => _ability;
    /// <summary>
    /// Also false without an ability, because the pattern doesn't match null.
    /// </summary>
    public bool IsActive => _ability is { syncData.isActive: true };

    public override void OnBegin(ref int freeNetworkId)
    {
        ref CharacterSpawnData spawnData = ref _c.battleLogic.spawnData;
        // Takes network ids from freeNetworkId on and increases it, so that the next component
        // gets unused ones.
        _ability = AbstractAbility.Spawn(
            _c,
            _isFirstAbility ? spawnData.firstAbility : spawnData.secondAbility,
            ref freeNetworkId,
            _c.visual.WeaponSkins
        );
        UpdateAbilityVisual();
    }

    public override void SetActive(bool enabled)
    {
        if (_ability.Exists())
            _ability.Object.IsActive = enabled;
        UpdateAbilityVisual();
    }

    public override void ServerUpdate(bool fullUpdate) => UpdateAbilityLogic();

    public override void ClientUpdate()
    {
        // Offline, ServerUpdate has done this already.
        if (!NetworkEnviroment.IsOffline)
            UpdateAbilityLogic();
        UpdateAbilityVisual();
    }

    public override void OnDeath(Health.DeathInfo info) => UpdateAbilityVisual();

    public override void OnRevive()
    {
        // Clients don't reset ammo themselves; they only refresh the visuals.
        if (!NetworkEnviroment.IsClient)
            _ability.OrNull()?.ResetAmmo(_c);
        UpdateAbilityVisual();
    }

    public void UpdateAbilityLogic() => _ability.OrNull()?.UpdateLogic(_c);

    public void UpdateAbilityVisual()
    {
        if (!NetworkEnviroment.IsServer)
            _ability.OrNull()?.UpdateVisual(_c);
    }
}
