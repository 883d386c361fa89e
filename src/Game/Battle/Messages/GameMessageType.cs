/*
 * Numbers the game's messages: a message class passes its constant to the base constructor, and
 * that number identifies its type. The values run from 22 to 71 with gaps at 33, 58 and 59. Each
 * must stay unique, also against the ids of the network layer, and both peers must use the same
 * numbers. Constants are compiled into the code that uses them, so a changed value needs a rebuild
 * of all dependents.
 */
namespace Game;

/// <summary>Message ids of the game, in one space with those of the network layer.</summary>
public static class GameMessageType
{
    public const int SelectPreset = 22;
    public const int PresetSelected = 23;
    public const int GotoBattleOnRespawnScreen = 24;
    public const int WaitGameStart = 25;
    public const int StartGame = 26;
    public const int GameResult = 27;
    /// <summary>
    /// Movement and buttons have separate ids because they travel as separate messages,
    /// PlayerInputMessage and PlayerActionInputMessage.
    /// </summary>
    public const int PlayerInput = 28;
    public const int PlayerActionInput = 29;
    public const int ChatWheel = 30;
    public const int Patch = 31;
    public const int PlayerStateValue = 32;
    /// <summary>
    /// The state messages take 34 to 57 without a gap.
    /// </summary>
    public const int SyncCharacterBasic = 34;
    public const int SyncCharacterControllable = 35;
    public const int SyncCharacterMovement = 36;
    public const int SyncCharacterWeapon = 37;
    public const int SyncCharacterAim = 38;
    public const int SyncCharacterReload = 39;
    public const int SyncCharacterIK = 40;
    public const int SyncCharacterBuffs = 41;
    public const int SyncCharacterRagdoll = 42;
    public const int SyncHealth = 43;
    public const int SyncDestroyableObject = 44;
    public const int SyncPickableItem = 45;
    public const int SyncAbstractWeapon = 46;
    public const int SyncControllable = 47;
    public const int SyncAbstractAbility = 48;
    public const int SyncDriverSeat = 49;
    public const int SyncMachineGun = 50;
    public const int SyncControlPoint = 51;
    public const int SyncDominationPoint = 52;
    public const int SyncNeutralPoint = 53;
    public const int SyncDropOffZone = 54;
    public const int SyncSupplyArea = 55;
    public const int SyncTeamMovableObject = 56;
    public const int SyncDestructibleObject = 57;
    public const int TriggerWeaponShot = 60;
    public const int TriggerKill = 61;
    public const int TriggerExplodable = 62;
    public const int TriggerChatWheel = 63;
    public const int TriggerDestroy = 64;
    public const int TriggerExplodeDestructibleObject = 65;
    /// <summary>
    /// A pair: the command goes out as 66, its answer as 67.
    /// </summary>
    public const int Debug = 66;
    public const int DebugResponse = 67;
    public const int GameModeNotification = 68;
    public const int GamePlayFx = 69;
    public const int ServerPlayerStats = 70;
    public const int AfkWarningState = 71;
}
