using KNet;

namespace Game;

public sealed partial class BattleManager
{
    public sealed partial class Player
    {
        /// <summary>Respawn times that are sent to the player's client, in battle time.</summary>
        public sealed class SyncData : IRecord
        {
            public const int MaxPresets = 3;
            public const int MaxDeathCount = 150;

            public int LastPlayerDeathTime;

            /// <summary>The player can ask to respawn from this time.</summary>
            public int RespawnButtonActivationTime;

            /// <summary>The respawn screen stops waiting at this time.</summary>
            public int ForcedRespawnTime;

            /// <summary>When the preset selected at death is ready.</summary>
            public int SelectedPresetRespawnTime;
            public readonly int[] deathCountPerPreset = new int[MaxPresets];
            public readonly int[] respawnTimePerPreset = new int[MaxPresets];

            public void List(Fields f)
            {
                for (int i = 0; i < MaxPresets; i++)
                {
                    f.Int(ref deathCountPerPreset[i], 0, MaxDeathCount);
                    f.Time(ref respawnTimePerPreset[i]);
                }
                f.Time(ref LastPlayerDeathTime);
                f.Time(ref RespawnButtonActivationTime);
                f.Time(ref ForcedRespawnTime);
                f.Time(ref SelectedPresetRespawnTime);
            }

            public int GetNumDeaths() => deathCountPerPreset.Sum();

            /// <summary>A development aid: the server logs an error, others show it on the developers' overlay.</summary>
            public void LogRespawnState(string playerId)
            {
                LogTime("LastDeathTime", LastPlayerDeathTime);
                LogTime("RespawnButtonTime", RespawnButtonActivationTime);
                LogTime("ForcedRespawnTime", ForcedRespawnTime);
                for (int i = 0; i < MaxPresets; i++)
                    LogTime($"respawn_{i + 1}", respawnTimePerPreset[i]);
                for (int i = 0; i < MaxPresets; i++)
                    LogLine($"deaths_{i + 1} = {deathCountPerPreset[i]}");

                void LogTime(string name, int time)
                {
                    int left = time - NetworkEnviroment.TimeManager.CurrentTime;
                    LogLine($"{name} = {(left < 1000 ? "0 sec" : left / 1000)}");
                }

                void LogLine(string text)
                {
                    text = $"[{playerId}] {text}";
                    if (NetworkEnviroment.IsServer)
                        Logger.LogError(text);
                    else
                        DebugHUD.AddObjectLog(this, text);
                }
            }
        }
    }
}
