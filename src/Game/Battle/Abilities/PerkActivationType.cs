namespace Game;

/// <summary>Moments at which perks take effect.</summary>
public enum PerkActivationType
{
    CharacterInit = 0,
    CharacterDamage = 5,
    CharacterHeal = 6,
    KillEnemy = 8,
}
