/*
 * Tells vehicles from characters; None is 0 and so the default.
 */
namespace Game;

public enum HealthDamageDealerStat
{
    None,
    Vehicle,
    Character,
}
