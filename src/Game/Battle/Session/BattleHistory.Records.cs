/*
 * Record types for the battle log, each passing its own type name to the base Record, which stamps
 * the battle time on creation. BattleHistory's Log methods create them and append them to the log.
 * Where a player may be missing, the id is null; missing heroes, weapons and abilities appear as
 * 0.
 */
using KNet;

namespace Game;

public sealed partial class BattleHistory
{
    /// <summary>One event. The field names are those of the log format.</summary>
    public abstract record Record(string type)
    {
        /// <summary>Battle time in milliseconds.</summary>
        public int time { get; } = NetworkEnviroment.TimeManager.CurrentTime;
    }

    /// <summary>
    /// The target fields describe the character that used the ability, not one that was hit by it.
    /// </summary>
    public sealed record AbilityUsed(
        string target_id,
        TeamId target_team_id,
        int target_hero_id,
        int target_hero_class,
        int ability_id
    ) : Record("ability_used");

    /// <param name="time_spent">In seconds.</param>
    public sealed record ZoneControl(string target_id, int time_spent) : Record("zone_control");

    /// <summary>
    /// target_id is the player who made the delivery, and mission_type is the mission's enum name
    /// in underscore case.
    /// </summary>
    public sealed record ItemDelivered(string target_id, int level_id, string mission_type)
        : Record("item_delivered");

    public sealed record ControlPointSideChanged(string target_id, int level_id, string mission_type)
        : Record("control_point_side_changed");

    /// <summary>
    /// A hero id is 0 where the player has fewer than three presets.
    /// </summary>
    public sealed record EnteredBattle(string target_id, int hero_id_1, int hero_id_2, int hero_id_3)
        : Record("entered_battle");

    /// <summary>
    /// Without a killer, the killer's team is NONE, its numbers are 0 and its flags false. The two
    /// ability ids are 0 unless that ability is active at the moment of the kill. Many neighbouring
    /// fields are ints, so arguments in the wrong order would still compile.
    /// </summary>
    public sealed record Kill(
        DamageType damage_type,
        string? killer_id,
        TeamId killer_team_id,
        int killer_hero_id,
        int killer_hero_class,
        int killer_weapon_class,
        bool killer_money_case,
        int killer_first_ability,
        int killer_second_ability,
        bool killer_is_crouching,
        string? target_id,
        TeamId target_team_id,
        int target_hero_id,
        int target_hero_class,
        int target_weapon_class,
        bool target_money_case
    ) : Record("kill");

    public sealed record Assist(string? assistant_id, int assistant_hero_id, string? target_id)
        : Record("assist");

    public sealed record Spawn(string? player_id, Outfit outfit) : Record("spawn");

    public sealed record ChatWheel(string? player_id) : Record("chat_wheel");

    public sealed record GameAction(
        string? player_id,
        PlayerActionInputType game_action_type,
        int controllable_type
    ) : Record("game_action");

    /// <summary>
    /// The duration is in milliseconds, unlike time_spent in ZoneControl.
    /// </summary>
    public sealed record MoneyCaseHeld(int duration, string? holder_id, Outfit holder)
        : Record("money_case_held");

    public sealed record EnterControllable(string? player_id, int controllable_type)
        : Record("enter_controllable");

    /// <summary>A character's equipment at the start.</summary>
    public readonly record struct Outfit(
        int primary_weapon_class,
        int secondary_weapon_class,
        int hero_id,
        int hero_skin_id,
        int first_ability_id,
        int second_ability_id
    )
    {
        /// <summary>
        /// Weapon classes are read from the character as it is now, with 0 for no weapon. The skin
        /// and the abilities come from its spawn data, so the abilities are listed whether or not
        /// they are active.
        /// </summary>
        public static Outfit Of(Character character)
        {
            ref CharacterSpawnData data = ref character.battleLogic.spawnData;
            return new(
                GetWeaponClass(character.weapon?.PrimaryWeapon),
                GetWeaponClass(character.weapon?.SecondaryWeapon),
                character.GetHeroId(),
                data.hero.skinId.value,
                data.firstAbility.id.value,
                data.secondAbility.id.value
            );
        }
    }
}
