using KNet;

namespace Game.CharacterLogic;

/// <summary>The character's place in the battle: who it is, whether it is in play, what it achieved.</summary>
public sealed class BattleLogic : AbstractLogic, ISerializable
{
    public const int MAX_HERO_ID = 2048;
    public const int MAX_ABILITY_ID = 300;

    public SyncDataBasic sync;

    [Authored]
    private float _battleEntityDisableDelay = 0.2f;
    public string playerName = "";
    public CharacterSpawnData spawnData = new();
    public bool isLocal;
    public bool isBot;
    public int playerIndex = -1;

    public event Action<bool>? onHiddenByInvisibilityChanged;

    public string Name { get; set; } = "";
    public string Tag { get; set; } = "";
    public byte TagColor { get; set; }

    [Pending("writes the spawn record")]
    public bool Serialize(BinaryStream stream) => true;

    [Pending("reads the spawn record")]
    public void Deserialize(BinaryStream stream) { }

    public void MarkLocalAutority() => isLocal = true;

    /// <summary>What every peer sees of a character at any time.</summary>
    public struct SyncDataBasic : IRecord
    {
        /// <summary>The preset in play.</summary>
        public bool isActiveAvatar;
        private bool _isHiddenByInvisibility;
        private List<object>? _invisibilityTriggerObjects;
        public HeroId heroId;
        public bool disableAbilitiesAndWeapons;
        public bool enableAimWhenWeaponsAreDisabled;

        /// <summary>The one ability that may be used while the rest is disabled.</summary>
        public int enableAbilityInDisabledMode;
        public bool isHoldingPickableObject;

        public void List(Fields f)
        {
            f.Bool(ref isActiveAvatar);
            f.Bool(ref _isHiddenByInvisibility);
            f.Bool(ref disableAbilitiesAndWeapons);
            f.Bool(ref isHoldingPickableObject);
            if (disableAbilitiesAndWeapons)
            {
                f.Int(ref enableAbilityInDisabledMode, -1, MAX_ABILITY_ID);
                f.Bool(ref enableAimWhenWeaponsAreDisabled);
            }
            int hero = heroId.value;
            f.Int(ref hero, 0, MAX_HERO_ID);
            heroId = new(hero);
        }

        [Pending("hides the character for one more reason")]
        public void TurnOnInvisibility(object source) { }

        [Pending("drops a reason to hide")]
        public void TurnOffInvisibility(object source) { }

        public readonly bool IsHiddenByInvisibility => _isHiddenByInvisibility;
    }
}
