using Game.UI2;
using KNet;

namespace Game;

/// <summary>The local player's respawn times and team. Doesn't exist on a game server.</summary>
public sealed class LocalPlayerState : Component
{
    private static LocalPlayerState? _instance;

    /// <summary>Real time in seconds when the local player last used an ability.</summary>
    public static float lastAbilityActivationRealtimeSeconds;

    static LocalPlayerState() => App.Resetting += () => lastAbilityActivationRealtimeSeconds = 0;

    private TeamId _teamId = TeamId.NONE;

    /// <summary>Offline, this is the player's own record, so changes are visible at once.</summary>
    public BattleManager.Player.SyncData PlayerSyncData { get; set; } = new();

    /// <summary>Data that the server sends to a joining player.</summary>
    public struct SyncData : IRecord
    {
        public int battlePoints;
        public TeamId playerTeamId;

        public void List(Fields f) => f.Enum(ref playerTeamId, -1, 3);
    }

    /// <summary>Null on a game server.</summary>
    public static LocalPlayerState? Instance
    {
        get
        {
            if (NetworkEnviroment.IsServer)
            {
                Logger.LogError("LocalPlayerState is used on server side!");
                return null;
            }
            return _instance.Exists()
                ? _instance
                : _instance = new SceneObject(nameof(LocalPlayerState)).Add<LocalPlayerState>();
        }
    }

    private static int Now => NetworkEnviroment.TimeManager.CurrentTime;

    public TeamId teamId => BattleManager.Instance.OrNull()?.LocalCharacter?.GetTeamId() ?? _teamId;

    /// <summary>Called when the battle's scene is destroyed.</summary>
    internal static void Forget() => _instance = null;

    public void Reset()
    {
        PlayerSyncData = new();
        _teamId = TeamId.NONE;
    }

    public void HandleUpdate(PlayerStateValueMessage message) => PlayerSyncData.Copy(message.data);

    public void UpdateWithSyncData(SyncData data) => _teamId = data.playerTeamId;

    public static BattleManager.Player? GetOfflinePlayer() => BattleManager.GetOfflinePlayer();

    public int GetRespawnButtonTimeRemainingMs() => Until(PlayerSyncData.RespawnButtonActivationTime);

    public int GetForcedRespawnRemainingTimeMs() => Until(PlayerSyncData.ForcedRespawnTime);

    public int GetSelectedPresetRespawnRemainingTimeMs() => Until(PlayerSyncData.SelectedPresetRespawnTime);

    /// <summary>For the preset that is highlighted on the respawn screen.</summary>
    public int GetKillScreenSelectedPresetRespawnRemainingTimeMs() =>
        KillInfoScreen.SelectedPresetIndex == -1
            ? GetSelectedPresetRespawnRemainingTimeMs()
            : GetWaitTimeForPresetMs(KillInfoScreen.SelectedPresetIndex);

    public int GetWaitTimeForPresetMs(int index) => Until(At(PlayerSyncData.respawnTimePerPreset, index));

    public List<int> GetWaitTimeForPresetsMs() => [.. PlayerSyncData.respawnTimePerPreset.Select(Until)];

    public int GetTimeSinceDeathMs() => Math.Max(0, Now - PlayerSyncData.LastPlayerDeathTime);

    public int GetTotalDeathsCount() => PlayerSyncData.GetNumDeaths();

    public int GetDeathCountForPreset(int index) => At(PlayerSyncData.deathCountPerPreset, index);

    private static int Until(int time) => Math.Max(0, time - Now);

    private static int At(int[] values, int index) => index >= 0 && index < values.Length ? values[index] : 0;
}
