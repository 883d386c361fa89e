/*
 * Sorts health into three kinds; an unset value is Default, 0.
 */
namespace Game;

public enum HealthType
{
    Default,
    Car,
    Zombie,
}
