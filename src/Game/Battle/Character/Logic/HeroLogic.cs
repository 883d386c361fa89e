using KNet;

namespace Game.CharacterLogic;

/// <summary>Sets health, armour, equipment and perk according to the hero and his level.</summary>
public sealed class HeroLogic : AbstractLogic
{
    /// <summary>If set, health and armour are those of this hero.</summary>
    public HeroId heroIdToSetHealthFrom;

    public override void OnBegin(ref int freeNetworkId)
    {
        CharacterSpawnData.Hero hero = _c.battleLogic.spawnData.hero;
        if (!hero.NotNone)
            return;
        HeroData? own = GameDataConfig.Instance.GetHero(hero.id);
        HeroData? row =
            heroIdToSetHealthFrom.value != 0
                ? GameDataConfig.Instance.GetHero(heroIdToSetHealthFrom) ?? own
                : own;
        if (row == null)
            return;
        if (!NetworkEnviroment.IsClientBehaviour(_c.NetworkIdentity) && row.upgrades.Length > 0)
        {
            HeroData.UpgradeData level = row.upgrades[Math.Clamp(hero.level, 1, row.upgrades.Length) - 1];
            _c.Health.SetMaxValue(level.healthUiValue);
            _c.Health.SetValue(level.healthUiValue, ImpactDealer.empty);
            _c.Health.SetArmorMultiplier(level.armorMultiplier);
        }
        if (NetworkEnviroment.IsServer)
            ApplyEquipment();
        else if (
            NetworkEnviroment.IsOffline
            && _c.Player is { } player
            && player.id == Account.Instance.PlayerId
            && player.avatars.Contains(_c)
        )
            _c.ActivateEquipItems(Account.Instance.GetHeroEquippedItems(hero.id));
        if (own == null)
            Logger.LogErrorFormat("Cannot find Hero Data for character: {0}", hero.id.GetName());
        else
            own.perk.OrNull()?.ApplyPerk(_c, PerkActivationType.CharacterInit);
    }

    /// <summary>On a game server, applies the equipment that the player has sent.</summary>
    private void ApplyEquipment()
    {
        if (_c.Player is not { } player || Array.IndexOf(player.avatars, _c) is not (>= 0 and var preset))
            return;
        if (preset >= player.presets.Length)
            return;
        CharacterSpawnData.Hero hero = player.presets[preset].hero;
        int health = _c.Health.GetMaxValue();
        _c.ActivateEquipItems([
            new(hero.equipItemSlot1),
            new(hero.equipItemSlot2),
            new(hero.equipItemSlot3),
            new(hero.equipItemSlot4),
        ]);
        Logger.LogFormat(
            "Spawned {0} for player {1}; is bot: {2}; HP: {3}, level: {4}, health before equip: {5}",
            hero.id.GetName(),
            player.name,
            player.isBot,
            _c.Health.GetMaxValue(),
            hero.level,
            health
        );
    }
}
