using System.Text.Json.Serialization;

namespace Game;

/// <summary>Statistics of a player in one round.</summary>
public sealed class PlayerResultData
{
    public sealed class Life
    {
        [JsonPropertyName("preset")]
        public PlayerData.Preset? Preset { get; set; }

        [JsonPropertyName("total_kills")]
        public int TotalKills { get; set; }

        [JsonPropertyName("primary_weapon_kills")]
        public int PrimaryWeaponKills { get; set; }

        [JsonPropertyName("secondary_weapon_kills")]
        public int SecondaryWeaponKills { get; set; }

        [JsonPropertyName("melee_kills")]
        public int MeleeKills { get; set; }

        [JsonPropertyName("explosive_kills")]
        public int ExplosiveKills { get; set; }

        [JsonPropertyName("physics_kills")]
        public int PhysicsKills { get; set; }

        [JsonPropertyName("vehicle_kills")]
        public int VehicleKills { get; set; }

        [JsonPropertyName("machine_gun_kills")]
        public int MachineGunKills { get; set; }

        [JsonPropertyName("sniper_kills")]
        public int SniperKills { get; set; }

        [JsonPropertyName("zombie_kills")]
        public int ZombieKills { get; set; }

        [JsonPropertyName("machinegun_kills")]
        public int MachinegunKills { get; set; }

        [JsonPropertyName("smg_kills")]
        public int SmgKills { get; set; }

        [JsonPropertyName("mg_kills")]
        public int MgKills { get; set; }

        [JsonPropertyName("shotgun_kills")]
        public int ShotgunKills { get; set; }

        [JsonPropertyName("pistol_kills")]
        public int PistolKills { get; set; }

        [JsonPropertyName("carbine_kills")]
        public int Carbine { get; set; }

        [JsonPropertyName("assaul_rifle")]
        public int AssaultRifle { get; set; }

        [JsonPropertyName("melle_first1")]
        public int MeleeFist1 { get; set; }

        [JsonPropertyName("melle_first2")]
        public int MeleeFist2 { get; set; }

        [JsonPropertyName("main_weapon_new")]
        public int MainWeaponNew { get; set; }

        [JsonPropertyName("ability")]
        public int Ability { get; set; }

        [JsonPropertyName("melee_rod")]
        public int MeleeRod { get; set; }

        [JsonPropertyName("impact_grenade")]
        public int ImpactGrenade { get; set; }

        [JsonPropertyName("platforms_rocket")]
        public int PlatformsRocket { get; set; }

        [JsonPropertyName("achievements_received")]
        public int AchievementsReceived { get; set; }

        [JsonPropertyName("time_capturing_points")]
        public int TimeCapturingPoints { get; set; }

        [JsonPropertyName("time_capturing_zone_control_points")]
        public int TimeCapturingZoneControlPoints { get; set; }

        [JsonPropertyName("assists")]
        public int Assists { get; set; }

        [JsonPropertyName("is_dead")]
        public bool IsDead { get; set; }

        [JsonPropertyName("is_dead_with_secondary_weapon")]
        public bool IsDeadWithSecondaryWeapon { get; set; }

        [JsonPropertyName("damage_income")]
        public float DamageIncome { get; set; }

        [JsonPropertyName("man_damage_outcome")]
        public float ManDamageOutcome { get; set; }

        [JsonPropertyName("vehicle_damage_outcome")]
        public int VehicleDamageOutcome { get; set; }

        [JsonPropertyName("enemy_vehicle_damage_outcome")]
        public int EnemyVehicleDamageOutcome { get; set; }

        [JsonPropertyName("money_case_score")]
        public int MoneyCaseScore { get; set; }

        [JsonPropertyName("kills_during_control_point_defense")]
        public int KillsDuringControlPointDefense { get; set; }

        [JsonPropertyName("control_point_capture_time")]
        public int ControlPointCaptureTime { get; set; }

        [JsonPropertyName("control_point_captures_count")]
        public int ControlPointCapturesCount { get; set; }
    }

    [JsonPropertyName("player_id")]
    public string? PlayerId { get; set; }

    [JsonPropertyName("group_id"), ReportJson.Optional]
    public string? GroupId { get; set; }

    [JsonPropertyName("is_bot")]
    public bool IsBot { get; set; }

    [JsonPropertyName("team")]
    public TeamId Team { get; set; }

    [JsonPropertyName("tag")]
    public string? Tag { get; set; }

    [JsonPropertyName("tag_color")]
    public byte TagColor { get; set; }

    [JsonPropertyName("name")]
    public string? Name { get; set; }

    [JsonPropertyName("country_code")]
    public string? CountryCode { get; set; }

    [JsonPropertyName("avatar_id")]
    public int AvatarId { get; set; }

    [JsonPropertyName("rating")]
    public int Rating { get; set; }

    [JsonPropertyName("experience")]
    public int Experience { get; set; }

    [JsonPropertyName("lifes")]
    public List<Life>? Lifes { get; set; }

    [JsonPropertyName("score")]
    public int Score { get; set; }

    [JsonPropertyName("in_game_duration")]
    public int InGameDuration { get; set; }

    [JsonPropertyName("in_game_alive_duration")]
    public int InGameAliveDuration { get; set; }

    [JsonPropertyName("active_preset")]
    public int ActivePreset { get; set; }
}
