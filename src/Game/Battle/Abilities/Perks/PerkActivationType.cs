/*
 * Lists the events that can activate a perk; Perk.ApplyPerk treats all but CharacterInit as
 * repeatable.
 */
namespace Game;

public enum PerkActivationType
{
    CharacterInit,
    EnterVehicle,
    ExitVehicle,
    ReloadWeapon,
    CharacterDeath,
    CharacterDamage,
    CharacterHeal,
    DamagedOtherCharacter,
    KillEnemy,
}
