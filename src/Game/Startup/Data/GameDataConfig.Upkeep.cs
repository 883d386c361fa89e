namespace Game;

// Bulk edits for tools that maintain the catalogue. The game itself calls none of them.
public sealed partial class GameDataConfig
{
    /// <summary>Gives every hero whose name marks it as a bot the same plain outfit.</summary>
    public void SetBotConfig()
    {
        HeroData[] bots = Array.FindAll(heroes, hero => hero.id.GetName()?.StartsWith("BOT_") == true);
        foreach (HeroData bot in bots)
        {
            bot.heroClass = new(1);
            bot.firstWeapon = new(7);
            bot.secondWeapon = new(10);
            bot.firstAbility = new(1);
        }
        Logger.Log("Num bots fixed: " + bots.Length);
    }

    public void RemoveSkirmaroHeroes() =>
        heroes = Array.FindAll(heroes, hero => !DebugConfig.Instance.skirmaroCharacterIds.Contains(hero.id));

    public void RemoveSkirmaroHeroSkins() =>
        heroSkins = Array.FindAll(heroSkins, skin =>
            !DebugConfig.Instance.skirmaroCharacterSkinIds.Contains(skin.id)
        );

    /// <summary>Moves weapons of class 4 to class 7, starting with the test weapon.</summary>
    public void ChangeWeapClass()
    {
        foreach (WeaponData weapon in weapons.SkipWhile(weapon => weapon.id.GetName() != "WEAPON_TEST"))
        {
            if (weapon.classType.value != 4)
                continue;
            weapon.classType = new(7);
            Logger.Log("Changed: " + weapon.id.GetName());
        }
    }
}
