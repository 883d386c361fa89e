/*
 * Keys by which considerations name a property and AIPropertiesContainer stores it; each one that
 * isn't a heading needs an entry in AIPropertyFactory, and inserting one shifts the numbers after
 * it in its group.
 */
namespace Game.AI;

/// <summary>The inputs of a bot's decisions. Multiples of 100 are group headings.</summary>
public enum AIPropertyType
{
    /// <summary>
    /// Has the value 0, so a consideration with no type set refers to this heading and reads 0.
    /// </summary>
    AttackTarget,
    AttackTargetHealth,
    HasAttackTarget,

    Weapon = 100,
    PrimaryWeaponEquipped,
    PrimaryWeaponAmmo,
    SecondaryWeaponEquipped,
    SecondaryWeaponAmmo,
    Reloading,
    CurrentWeaponAmmo,

    CharacterState = 200,
    CharacterHealth,
    Aggression,
    CanDash,

    Enemies = 300,
    DistanceToSelectedEnemy,
    SelectedEnemyIsVisible,
    SelectedEnemyHealth,
    SelectedEnemyInEffectiveWeaponRange,
    DistanceToPotentialEnemy,
    PotentialEnemyIsVisible,
    PotentialEnemyHealth,
    PotentialEnemyInEffectiveWeaponRange,
    SelectedEnemyIsAlive,
    PotentialEnemyHasBag,
    SelectedEnemyHasBag,

    Objective = 400,
    MoneyBagOnGround,
    DistanceToMoneyBag,
    CharacterHasMoneyBag,
    DistanceToFriendlyRespawn,
    /// <summary>
    /// Counts as 1, the farthest value, while the bot has no destination.
    /// </summary>
    DistanceToDestintion,
    FriendlyCharacterHasBag,
    RelativeWin,
    HavePathToObjective,

    Misc = 500,
    RandomNumber,
}
