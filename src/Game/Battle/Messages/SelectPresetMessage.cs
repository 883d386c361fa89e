/*
 * Lists the player's sync data first, then the killer, then the active preset and the blocked
 * flags. The killer's details are present only if there is a killer, so the result of
 * OptionalObject steers both directions through the same branch.
 */
using KNet;

namespace Game;

/// <summary>Tells a player who died by whom, and when he may return with which preset.</summary>
public sealed class SelectPresetMessage() : AbstractMessage(GameMessageType.SelectPreset)
{
    public const int MAX_PRESETS_COUNT = 5;

    public KillerData killerData;
    public int activePresetIndex;
    public readonly bool[] isPresetBlocked = new bool[MAX_PRESETS_COUNT];
    public readonly BattleManager.Player.SyncData syncData = new();

    /// <summary>
    /// In a default value the strings are null and the killer is absent.
    /// </summary>
    public struct KillerData
    {
        public Character? killer;
        public AvatarId avatarId;
        public ClanFlagId flagId;
        public string countryCode;
        public bool isSecondaryWeaponSelected;
        public string killerName;
        public string killerPlayerId;
        public DamageType damageType;
    }

    public override void List(Fields f)
    {
        syncData.List(f);
        // Without a killer the seven details below are skipped, and a receiver clears its old ones
        // instead.
        if (f.OptionalObject(ref killerData.killer))
        {
            f.Id(ref killerData.avatarId);
            f.Id(ref killerData.flagId);
            f.String(ref killerData.countryCode, 60);
            f.Bool(ref killerData.isSecondaryWeaponSelected);
            f.String(ref killerData.killerName, 60);
            f.String(ref killerData.killerPlayerId, 120);
            f.EnumName(ref killerData.damageType, 180);
        }
        else if (f.Fills)
            // The message is pooled and still has the killer of the last death.
            killerData = default;
        f.Int(ref activePresetIndex, 0, 10);
        // The number of flags is not sent: both peers must have the same PresetsCount, at most the
        // array's length of 5.
        for (int i = 0; i < PresetsConfig.Instance.PresetsCount; i++)
            f.Bool(ref isPresetBlocked[i]);
    }
}
