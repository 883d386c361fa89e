using KNet;

namespace Game;

public sealed partial class BattleManager
{
    public sealed partial class Player
    {
        /// <summary>The equipment of a preset.</summary>
        public struct Gear : IRecord
        {
            public CharacterSpawnData.Weapon primaryWeapon;
            public CharacterSpawnData.Weapon secondaryWeapon;
            public CharacterSpawnData.Hero hero;
            public CharacterSpawnData.Ability firstAbility;
            public CharacterSpawnData.Ability secondAbility;
            public string name;

            public void List(Fields f)
            {
                primaryWeapon.List(f);
                secondaryWeapon.List(f);
                hero.List(f);
                firstAbility.List(f);
                secondAbility.List(f);
                f.String(ref name, 60);
            }

            /// <summary>Debug command: selects the next hero of the list that overrides all presets.</summary>
            public void PickWeaponsConfiguredForHero()
            {
                List<CharacterSpawnData.Hero> heroes = NetworkEnviroment.OverrideCharactersList;
                if (NetworkEnviroment.IsServer || !NetworkEnviroment.OverrideCharacters || heroes.Count == 0)
                    return;
                CharacterSpawnData.Hero next = heroes[
                    ++NetworkEnviroment.CharacterOverrideIndex % heroes.Count
                ];
                hero = new()
                {
                    id = next.id,
                    level = Math.Max(1, next.level),
                    skinId = next.skinId,
                };
            }
        }
    }
}
