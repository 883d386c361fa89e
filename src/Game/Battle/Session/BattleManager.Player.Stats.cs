namespace Game;

public sealed partial class BattleManager
{
    public sealed partial class Player
    {
        /// <summary>A player's statistics for one life.</summary>
        public sealed class Stats
        {
            /// <summary>The preset used in this life.</summary>
            public PlayerData.Preset? metaPreset { get; set; }
            public bool IsDead { get; set; }
            public bool IsDeadWithSecondaryWeaponSelected { get; set; }

            /// <summary>Number of enemies killed, by damage type.</summary>
            public int[] kills { get; } = new int[(int)DamageType.Count];

            /// <summary>Counts a kill by weapon type. For sniper rifles, only long-range kills count.</summary>
            public void CountKill(DamageType type, bool isFar)
            {
                kills[(int)type]++;
                switch (type)
                {
                    case DamageType.Pistol:
                        PistolKills++;
                        break;
                    case DamageType.SMG:
                        SmgKills++;
                        break;
                    case DamageType.AssaultRifle:
                        AssaultRifleKills++;
                        break;
                    case DamageType.SniperRifle when isFar:
                        SniperKills++;
                        break;
                    case DamageType.Shotgun:
                        ShotgunKills++;
                        break;
                    case DamageType.HandMachineGun:
                        MgKills++;
                        break;
                    case DamageType.MachineGun:
                        MachinegunKills++;
                        break;
                    case DamageType.ImpactGrenade:
                        ImpactGrenadeKills++;
                        break;
                    case DamageType.PlatformsRocket:
                        PlatformsRocketKills++;
                        break;
                    case DamageType.Carbine:
                        CarbineKills++;
                        break;
                    case DamageType.Ability:
                        AbilityKills++;
                        break;
                    case DamageType.MeleeFist1:
                        MeleeFist1Kills++;
                        break;
                    case DamageType.MeleeFist2:
                        MeleeFist2Kills++;
                        break;
                    case DamageType.MeleeRod:
                        MeleeRodKills++;
                        break;
                    case DamageType.MainWeaponNew:
                        MainWeaponNewKills++;
                        break;
                }
            }

            public int SniperKills { get; set; }
            public int ZombieKills { get; set; }
            public int MachinegunKills { get; set; }
            public int SmgKills { get; set; }
            public int MgKills { get; set; }
            public int ShotgunKills { get; set; }
            public int PistolKills { get; set; }
            public int CarbineKills { get; set; }
            public int AssaultRifleKills { get; set; }
            public int MeleeFist1Kills { get; set; }
            public int MeleeFist2Kills { get; set; }
            public int MainWeaponNewKills { get; set; }
            public int AbilityKills { get; set; }
            public int MeleeRodKills { get; set; }
            public int ImpactGrenadeKills { get; set; }
            public int PlatformsRocketKills { get; set; }

            public float IncomeDamage { get; set; }
            public float OutcomeManDamage { get; set; }
            public int OutcomeVehicleDamage { get; set; }
            public int OutcomeEnemyVehicleDamage { get; set; }
            public int MoneyCaseScore { get; set; }
            public int Assists { get; set; }

            public int KillsDuringControlPointDefense { get; set; }
            public int KillsDuringDominationPointDefense { get; set; }
            public int ControlPointCapturesCount { get; set; }
            public float DominationPointCapturesCount { get; set; }

            // In seconds.
            public float ControlPointCaptureTime { get; set; }
            public float DominationPointCaptureTime { get; set; }
            public float ZoneControlPointCaptureTime { get; set; }
        }
    }
}
