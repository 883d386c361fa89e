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
        }
    }
}
