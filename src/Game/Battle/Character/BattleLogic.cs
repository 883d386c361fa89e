/*
 * Holds who a character is in the battle: names, player index, spawn data and the state in sync.
 * Only SyncDataBasic is listed for the network, through List; the fields outside it aren't part of
 * that record.
 */
using KNet;

namespace Game.CharacterLogic;

/// <summary>A character's place in the battle.</summary>
public sealed class BattleLogic : AbstractLogic
{
    public SyncDataBasic sync;
    public string playerName = "";
    public CharacterSpawnData spawnData = new();

    /// <summary>The local player's character.</summary>
    public bool isLocal;
    public bool isBot;

    /// <summary>-1 for monsters.</summary>
    public int playerIndex = -1;

    public string Name { get; set; } = "";
    public string Tag { get; set; } = "";
    public byte TagColor { get; set; }

    /// <summary>What everybody sees.</summary>
    public struct SyncDataBasic : IRecord
    {
        private const int MAX_HERO_ID = 2048;
        private const int MAX_ABILITY_ID = 300;

        /// <summary>The avatar in play among those of its player.</summary>
        public bool isActiveAvatar;
        private bool _isHiddenByInvisibility;
        public HeroId heroId;
        public bool disableAbilitiesAndWeapons;
        public bool enableAimWhenWeaponsAreDisabled;

        /// <summary>The one ability that still works while disabled.</summary>
        public int enableAbilityInDisabledMode;
        public bool isHoldingPickableObject;

        public readonly bool IsHiddenByInvisibility => _isHiddenByInvisibility;

        /// <summary>
        /// The order of the calls is the layout of the record, so both ends must use the same one.
        /// </summary>
        public void List(Fields f)
        {
            f.Bool(ref isActiveAvatar);
            f.Bool(ref _isHiddenByInvisibility);
            f.Bool(ref disableAbilitiesAndWeapons);
            f.Bool(ref isHoldingPickableObject);
            // The flag has to be listed before this test, which depends on it. While it is false,
            // the two fields are left out and keep their old values.
            if (disableAbilitiesAndWeapons)
            {
                f.Int(ref enableAbilityInDisabledMode, -1, MAX_ABILITY_ID);
                f.Bool(ref enableAimWhenWeaponsAreDisabled);
            }
            // The id goes through a local because Int needs a ref; storing it back afterwards
            // keeps a value that Int has changed.
            int hero = heroId.value;
            f.Int(ref hero, 0, MAX_HERO_ID);
            heroId = new(hero);
        }
    }
}
