using Game.Meta;

namespace Game;

/// <summary>One player of a match as the meta server describes him. Ids of 0 are nothing.</summary>
public sealed class PlayerData
{
    public sealed class PatchCounter
    {
        public int Id { get; set; }
        public int Value { get; set; }
    }

    public sealed class Hero : IWired
    {
        public int Id;
        public int Level;
        public int SkinId;

        public void List(Wire w)
        {
            w.U16(ref Id);
            w.U8(ref Level);
            w.U16(ref SkinId);
        }
    }

    public sealed class Weapon : IWired
    {
        public int Id;
        public int Level;
        public int SkinId;

        public void List(Wire w)
        {
            w.U16(ref Id);
            w.U8(ref Level);
            w.U16(ref SkinId);
        }
    }

    public sealed class Ability : IWired
    {
        public sealed class Upgrade : IWired
        {
            public int Id;
            public int Level;

            public void List(Wire w)
            {
                w.U8(ref Id);
                w.U8(ref Level);
            }
        }

        public int Id;
        public Upgrade[] Upgrades = [];

        public void List(Wire w)
        {
            w.U16(ref Id);
            w.Records(ref Upgrades);
        }
    }

    /// <summary>A hero with weapons, abilities and items. A bot's has none of them.</summary>
    public sealed class Preset : IWired
    {
        public Weapon? PrimaryWeapon;
        public Weapon? SecondaryWeapon;
        public Ability? FirstAbility;
        public Ability? SecondAbility;
        public Hero? Hero;
        public int ItemSlot1;
        public int ItemSlot2;
        public int ItemSlot3;
        public int ItemSlot4;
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

    public string PlayerId { get; set; } = "";

    /// <summary>The squad, if any.</summary>
    public string GroupId { get; set; } = "";
    public TeamId Team { get; set; }
    public string Tag { get; set; } = "";
    public byte TagColor { get; set; }
    public string Name { get; set; } = "";
    public string CountryCode { get; set; } = "";
    public int AvatarId { get; set; }
    public int FlagId { get; set; }
    public int Rating { get; set; }
    public int Experience { get; set; }

    /// <summary>The one to start with.</summary>
    public int ActivePreset { get; set; }
    public List<Preset> Presets { get; set; } = [];
    public List<PatchCounter> PatchCounters { get; set; } = [];
}
