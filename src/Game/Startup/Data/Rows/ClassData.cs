/*
 * Pairs a hero class with the icon that GameDataConfig.GetClassIcon returns.
 */
namespace Game;

public sealed class ClassData
{
    public HeroClassEnum id;
    public Sprite? icon;
}
