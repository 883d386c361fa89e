/*
 * Collects the events of a battle as records in memory. The specific Log methods check IsOpen,
 * reduce characters and players to plain ids and classes, and hand the record to Log, which
 * appends it until the list is full. The static helpers that turn a character, weapon or ability
 * into a number give 0 for none; Outfit uses the weapon one too.
 */
using KNet;

namespace Game;

/// <summary>Event log of a battle, recorded on the server or offline.</summary>
public sealed partial class BattleHistory
{
    /// <summary>
    /// Counts records, not bytes.
    /// </summary>
    private const int MaxLogSize = 15000;

    public readonly List<Record> log = [];

    private static BattleManager Battle => BattleManager.Instance;

    /// <summary>
    /// Closed on clients and once the battle is finished. Without a battle manager the `??` gives
    /// false, so the log counts as open.
    /// </summary>
    private static bool IsOpen => !NetworkEnviroment.IsClient && !(Battle.OrNull()?.IsGameFinished ?? false);

    private static string Mission => MathUtils.EnumToUnderscoreCase(Battle.MissionType);

    /// <summary>
    /// Once the limit is passed, new records are dropped silently and the earliest ones stay.
    /// IsOpen isn't checked here; the methods below do that before they call.
    /// </summary>
    public void Log(Record record)
    {
        if (log.Count <= MaxLogSize)
            log.Add(record);
    }

    public void LogAbilityUsed(Character target, BattleManager.Player? player, int abilityId)
    {
        // The pattern rejects a missing player as well as a bot, so only uses by human players are
        // logged.
        if (IsOpen && player is { isBot: false })
            Log(
                new AbilityUsed(
                    player.id,
                    target.GetTeamId(),
                    target.GetHeroId(),
                    GetHeroClass(target),
                    abilityId
                )
            );
    }

    /// <summary>
    /// Receives an id instead of a player, so bots can't be told apart here.
    /// </summary>
    public void LogTimeSpentOnZoneControlPoint(string playerId, int seconds)
    {
        if (IsOpen)
            Log(new ZoneControl(playerId, seconds));
    }

    public void LogItemDelivered(Character target, BattleManager.Player? player)
    {
        if (IsOpen && player is { isBot: false })
            Log(new ItemDelivered(player.id, Battle.LevelId.value, Mission));
    }

    public void LogControlPointSideChanged(Character target, BattleManager.Player? player)
    {
        if (IsOpen && player is { isBot: false })
            Log(new ControlPointSideChanged(player.id, Battle.LevelId.value, Mission));
    }

    public void LogPlayerEnteredBattle(BattleManager.Player? player)
    {
        // Bots are logged too; only a missing player is skipped.
        if (IsOpen && player != null)
            Log(new EnteredBattle(player.id, Hero(0), Hero(1), Hero(2)));

        // A player with 2 presets gets 0 as the third hero id.
        int Hero(int preset) => preset < player!.presets.Length ? player.presets[preset].hero.id.value : 0;
    }

    /// <summary>
    /// Covers deaths without a killer and kills by characters without a player. The target must
    /// exist, since its team and hero are read without a check.
    /// </summary>
    public void LogKill(
        Character? killer,
        BattleManager.Player? killerPlayer,
        Character target,
        BattleManager.Player? targetPlayer,
        DamageType damageType
    )
    {
        if (!IsOpen)
            return;
        // Turns a killer that no longer exists into null, so that the `?.` and `??` below yield
        // the defaults.
        killer = killer.OrNull();
        Log(
            new Kill(
                damageType,
                killerPlayer?.id,
                killer?.GetTeamId() ?? TeamId.NONE,
                killer?.GetHeroId() ?? 0,
                GetHeroClass(killer),
                GetWeaponClass(killer?.weapon?.ActiveWeapon),
                HasMoneyCase(killer),
                GetFirstAbilityIdIfActive(killer),
                GetSecondAbilityIdIfActive(killer),
                killer?.movement?.sync.isCrouching ?? false,
                targetPlayer?.id,
                target.GetTeamId(),
                target.GetHeroId(),
                GetHeroClass(target),
                GetWeaponClass(target.weapon?.ActiveWeapon),
                HasMoneyCase(target)
            )
        );
    }

    public void LogAssist(
        Character? assistant,
        BattleManager.Player? assistantPlayer,
        Character? target,
        BattleManager.Player? targetPlayer
    )
    {
        if (IsOpen)
            Log(new Assist(assistantPlayer?.id, assistant.OrNull()?.GetHeroId() ?? 0, targetPlayer?.id));
    }

    public void LogSpawn(Character character, BattleManager.Player? player)
    {
        // Characters without a player are logged as well, with a null id.
        if (IsOpen)
            Log(new Spawn(player?.id, Outfit.Of(character)));
    }

    public void LogChatWheel(Character character, BattleManager.Player? player)
    {
        if (IsOpen)
            Log(new ChatWheel(player?.id));
    }

    public void LogGameAction(
        Character character,
        BattleManager.Player? player,
        PlayerActionInputType type,
        ControllableType controllable
    )
    {
        if (IsOpen)
            Log(new GameAction(player?.id, type, controllable.value));
    }

    /// <param name="duration">Battle time in milliseconds.</param>
    public void LogMoneyCaseHeld(Character holder, BattleManager.Player? player, int duration)
    {
        if (IsOpen)
            Log(new MoneyCaseHeld(duration, player?.id, Outfit.Of(holder)));
    }

    public void LogEnterControllable(Character character, BattleManager.Player? player, ControllableType type)
    {
        if (IsOpen)
            Log(new EnterControllable(player?.id, type.value));
    }

    public static int GetHeroClass(Character? character) =>
        character.Exists() ? character.battleLogic.spawnData.hero.GetHeroClass() : 0;

    public static int GetWeaponClass(AbstractWeapon? weapon) => weapon.OrNull()?.Class.value ?? 0;

    public static int GetFirstAbilityIdIfActive(Character? character) => GetIfActive(character?.firstAbility);

    public static int GetSecondAbilityIdIfActive(Character? character) =>
        GetIfActive(character?.secondAbility);

    /// <summary>
    /// Gives 0 when the slot is missing, holds no ability or holds one that isn't active; the
    /// nested pattern also fails on null.
    /// </summary>
    private static int GetIfActive(AbilityLogic? slot) =>
        slot?.Ability is { syncData.isActive: true } ability ? ability.Id.value : 0;

    /// <summary>
    /// A missing character or picker also ends in null, which gives false.
    /// </summary>
    private static bool HasMoneyCase(Character? character) =>
        character?.picker?.GetItem(PickableItemType.MoneyCase) != null;
}
