using System.Diagnostics.CodeAnalysis;
using System.Text.Json.Serialization;
using Game.Meta;

namespace Game;

/// <summary>A player in a match, as described by the meta server. An id of 0 means none.</summary>
public sealed class PlayerData
{
    public sealed class PatchCounter
    {
        [JsonPropertyName("id")]
        public int Id { get; set; }

        [JsonPropertyName("value")]
        public int Value { get; set; }
    }

    public abstract class Item : IWired
    {
        [JsonPropertyName("id")]
        public int Id;

        [JsonPropertyName("level")]
        public int Level;

        [JsonPropertyName("skin_id")]
        public int SkinId;

        public void List(Wire w)
        {
            w.U16(ref Id);
            w.U8(ref Level);
            w.U16(ref SkinId);
        }
    }

    public sealed class Hero : Item;

    public sealed class Weapon : Item;

    public sealed class Ability : IWired
    {
        public sealed class Upgrade : IWired
        {
            [JsonPropertyName("id")]
            public int Id;

            [JsonPropertyName("level")]
            public int Level;

            public void List(Wire w)
            {
                w.U8(ref Id);
                w.U8(ref Level);
            }
        }

        [JsonPropertyName("id")]
        public int Id;

        [JsonPropertyName("upgrades")]
        public Upgrade[] Upgrades = [];

        public void List(Wire w)
        {
            w.U16(ref Id);
            w.Records(ref Upgrades);
        }
    }

    /// <summary>A hero with weapons, abilities and items. Bots have none of them.</summary>
    public sealed class Preset : IWired
    {
        [JsonPropertyName("primary_weapon")]
        public Weapon? PrimaryWeapon;

        [JsonPropertyName("secondary_weapon")]
        public Weapon? SecondaryWeapon;

        [JsonPropertyName("first_ability")]
        public Ability? FirstAbility;

        [JsonPropertyName("second_ability")]
        public Ability? SecondAbility;

        [JsonPropertyName("hero")]
        public Hero? Hero;

        [JsonPropertyName("item_slot_1"), ReportJson.Optional, JsonConverter(typeof(ReportJson.ZeroAsNull))]
        public int ItemSlot1;

        [JsonPropertyName("item_slot_2"), ReportJson.Optional, JsonConverter(typeof(ReportJson.ZeroAsNull))]
        public int ItemSlot2;

        [JsonPropertyName("item_slot_3"), ReportJson.Optional, JsonConverter(typeof(ReportJson.ZeroAsNull))]
        public int ItemSlot3;

        [JsonPropertyName("item_slot_4"), ReportJson.Optional, JsonConverter(typeof(ReportJson.ZeroAsNull))]
        public int ItemSlot4;

        [
            JsonPropertyName("vanity_item_hat"),
            ReportJson.Optional,
            JsonConverter(typeof(ReportJson.ZeroAsNull))
        ]
        public int VanityHat;

        public void List(Wire w)
        {
            Fill(w, ref Hero);
            Fill(w, ref PrimaryWeapon);
            Fill(w, ref SecondaryWeapon);
            Fill(w, ref FirstAbility);
            Fill(w, ref SecondAbility);
            w.U16(ref ItemSlot1);
            w.U16(ref ItemSlot2);
            w.U16(ref ItemSlot3);
            w.U16(ref ItemSlot4);
            w.U16(ref VanityHat);
        }

        private static void Fill<T>(Wire w, ref T? record)
            where T : class, IWired, new()
        {
            record ??= new();
            w.Record(ref record);
        }
    }

    [JsonPropertyName("player_id")]
    public string PlayerId { get; set; } = "";

    /// <summary>Id of the player's squad; null if there is none.</summary>
    [JsonPropertyName("group_id"), ReportJson.Optional]
    public string? GroupId { get; set; }

    [JsonPropertyName("team")]
    public TeamId Team { get; set; }

    /// <summary>The clan's tag. In JSON documents it is null for players without a clan.</summary>
    [JsonPropertyName("tag"), ReportJson.Optional, AllowNull]
    public string Tag
    {
        get;
        set => field = value ?? "";
    } = "";

    [JsonPropertyName("tag_color")]
    public byte TagColor { get; set; }

    [JsonPropertyName("name")]
    public string Name { get; set; } = "";

    [JsonPropertyName("country_code")]
    public string CountryCode { get; set; } = "";

    [JsonPropertyName("avatar_id")]
    public int AvatarId { get; set; }

    [JsonPropertyName("flag_id")]
    public int FlagId { get; set; }

    [JsonPropertyName("rating")]
    public int Rating { get; set; }

    [JsonPropertyName("experience")]
    public int Experience { get; set; }

    /// <summary>Preset that is selected at the start.</summary>
    [JsonPropertyName("active_preset")]
    public int ActivePreset { get; set; }

    [JsonPropertyName("presets")]
    public List<Preset> Presets { get; set; } = [];

    [JsonPropertyName("patch_counters")]
    public List<PatchCounter> PatchCounters { get; set; } = [];
}
