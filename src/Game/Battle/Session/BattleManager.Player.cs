using Game.AI;
using KNet;

namespace Game;

public sealed partial class BattleManager
{
    /// <summary>One participant of the battle, human or bot, from the first spawn to the end.</summary>
    public sealed partial class Player
    {
        /// <summary>The account id of a human player, or the name of a bot.</summary>
        public string id = "";

        /// <summary>The squad's id.</summary>
        public string groupId = "";
        public TeamId teamId;
        public string tag = "";
        public byte tagColor;
        public string name = "";
        public AvatarId avatarId;
        public ClanFlagId flagId;
        public string countryCode = "";
        public int rating;
        public int experience;

        // One entry per preset.
        public PlayerData.Preset[] metaPresets = [];
        public Gear[] presets = [];
        public bool[] isPresetBlocked = [];
        public Character[] avatars = [];
        public AbstractBehaviour?[] ai = [];

        /// <summary>Index of the preset for the next respawn.</summary>
        public int activePreset;

        /// <summary>Index of the current avatar, updated from the preset at each respawn.</summary>
        public int activeAvatar;

        public int lastPlayerDeathTime;

        /// <summary>The respawn button was pressed since the last death.</summary>
        public bool playerWantsRespawn;

        /// <summary>Debug option: disables the AI for this player.</summary>
        public bool DebugDisableAi;
        public bool isBot;
        public bool aiControlled;

        /// <summary>The AI controls the character although a human player is connected.</summary>
        public bool forceAiControlled;

        /// <summary>Battle time of the last AI decision.</summary>
        public int aiUpdateTime;
        public PlayerInput lastInput;
        public int lastInputTime;
        public PlayerPatchState patchState = null!;
        public SyncData syncData = new();

        public int lastNonAfkInputTime;
        public bool showAfkWarning;
        public int afkWarningStartedTime;

        /// <summary>Set by the first input, so that a player who never played doesn't count as idle.</summary>
        public bool enableAfkChecks;

        /// <summary>One record per life, the current one last.</summary>
        public readonly List<Stats> stats = [];

        /// <summary>In seconds.</summary>
        public float InGameDuration { get; set; }
        public float InGameAliveDuration { get; set; }
        public int Score { get; set; }
        public FinalStats finalStats { get; set; }
        public int ReconnectsCount { get; set; }

        public Character ActiveAvatar => avatars[activeAvatar];
        public Stats CurrentStats => stats[^1];
        public PlayerData.Preset ActiveMetaPreset => metaPresets[activeAvatar];
        public AbstractBehaviour? ActiveAI => DebugDisableAi ? null : DebugActiveAI;
        public AbstractBehaviour? DebugActiveAI => ai[activeAvatar];

        private static int Now => NetworkEnviroment.TimeManager.CurrentTime;

        /// <summary>Presets beyond those that are replicated are always ready.</summary>
        public int GetPresetCooldownEndTime(int preset) =>
            preset < SyncData.MaxPresets ? syncData.respawnTimePerPreset[preset] : 0;

        public int GetPresetCooldownTimeLeftMs(int preset) =>
            Math.Max(0, GetPresetCooldownEndTime(preset) - Now);

        public bool CanUseHeroInBattle(int preset) => Now >= GetPresetCooldownEndTime(preset);

        /// <summary>Keeps the selected preset if its cooldown is over, otherwise selects another one.</summary>
        public void SelectAvailablePresetIfNeeded()
        {
            // Characters that are placed in the level have no presets.
            if (presets.Length == 0 && isBot)
                return;
            if (activePreset < 0 || activePreset >= presets.Length)
                Logger.LogError("Failed to select hero preset: activePreset is invalid");
            else if (!presets[activePreset].hero.NotNone)
                Logger.LogError("Failed to select hero preset: active hero is invalid");
            else if (!CanUseHeroInBattle(activePreset))
                activePreset = Math.Max(0, LastUsablePreset());
        }

        private int LastUsablePreset()
        {
            int preset = presets.Length - 1;
            while (preset >= 0 && !CanUseHeroInBattle(preset))
                preset--;
            return preset;
        }

        /// <summary>A bot with several presets switches to one that is ready.</summary>
        public void TryToSelectBetterHeroOnRespawn()
        {
            for (int i = 0; isBot && i < presets.Length; i++)
                if (i != activePreset && CanUseHeroInBattle(i))
                {
                    activePreset = i;
                    return;
                }
        }

        public void NonAfkInputReceived()
        {
            if (!enableAfkChecks && NetworkEnviroment.IsServer)
                ServerManager.Instance.SendMatchMakingLog(id, "First player input received");
            enableAfkChecks = true;
            lastNonAfkInputTime = Now;
        }

        /// <summary>
        /// Resets the stored input, so that the character stands still and keeps its direction until new input
        /// arrives.
        /// </summary>
        public void ResetInput()
        {
            lastInput = new() { direction = AngleUtils.Normalize360(ActiveAvatar.Object.Angles.Y) };
            lastInputTime = 0;
        }

        public void CheckInputForAfk(in PlayerInput input)
        {
            if (
                !MathUtils.IsNearlyZero(input.speed)
                || !MathUtils.IsNearlyZero(input.strafe)
                || !MathUtils.IsNearlyEqual(input.direction, lastInput.direction)
                || !MathUtils.IsNearlyEqual(input.cameraAngle, lastInput.cameraAngle)
            )
                NonAfkInputReceived();
        }

        public void CheckActionInputForAfk(in PlayerActionInput input)
        {
            if (
                input.firstAbilityButton
                || input.secondAbilityButton
                || input.actionButton
                || input.dashButton
            )
                NonAfkInputReceived();
        }

        public void CalculateFinalStats() =>
            finalStats = new(
                GetNumKillsForServerStats(),
                stats.Count - 1 + (CurrentStats.IsDead ? 1 : 0),
                CurrentStats.metaPreset
            );

        public int GetNumKillsForServerStats() => stats.Sum(life => life.kills.Sum());

        public readonly record struct FinalStats(int kills, int deaths, PlayerData.Preset? preset);
    }
}
