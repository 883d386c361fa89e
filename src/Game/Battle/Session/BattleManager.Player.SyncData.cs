using KNet;

namespace Game;

public sealed partial class BattleManager
{
    public sealed partial class Player
    {
        /// <summary>When the player may return, as his own device is told. Battle times.</summary>
        public sealed class SyncData : IRecord
        {
            public const int MaxPresets = 3;
            public const int MaxDeathCount = 150;

            public int LastPlayerDeathTime;

            /// <summary>From here on the player may ask to return.</summary>
            public int RespawnButtonActivationTime;

            /// <summary>Here the respawn screen stops waiting.</summary>
            public int ForcedRespawnTime;

            /// <summary>When the preset chosen at death is ready.</summary>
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
