namespace Game.Meta;

public sealed partial class Account
{
    public sealed class WeaponStats : IWired
    {
        public int weaponClass;
        public int oldKills;
        public int kills;
        public int deaths;

        public void List(Wire w)
        {
            w.U8(ref weaponClass);
            w.U32(ref oldKills);
            w.U32(ref kills);
            w.U32(ref deaths);
        }
    }

    public abstract class OwnedWeapon : IWired
    {
        public int id;
        public int level;
        public int skinId;
        public int shards;

        public void List(Wire w)
        {
            w.U16(ref id);
            w.U8(ref level);
            w.U16(ref skinId);
            w.U16(ref shards);
        }
    }

    public sealed class PrimaryWeapon : OwnedWeapon;

    public sealed class SecondaryWeapon : OwnedWeapon;

    /// <summary>An item that is either locked or unlocked.</summary>
    public abstract class Unlockable : IWired
    {
        public int id;
        public bool isUnlocked;
        public int shards;

        public void List(Wire w)
        {
            w.U16(ref id);
            w.Bool(ref isUnlocked);
            w.U8(ref shards);
        }
    }

    public sealed class WeaponSkin : Unlockable;

    public sealed class HeroSkin : Unlockable;

    public sealed class Avatar : Unlockable;

    public sealed class Flag : Unlockable;

    public sealed class VanityItem : Unlockable;

    public sealed class EmojiItem : Unlockable;

    public sealed class Ability : IWired
    {
        public sealed class Upgrade : IWired
        {
            public int id;
            public int level;

            public void List(Wire w)
            {
                w.U8(ref id);
                w.U8(ref level);
            }
        }

        public int id;
        public bool isUnlocked;

        /// <summary>Empty for a locked ability.</summary>
        public Upgrade[] upgrades = [];

        public void List(Wire w)
        {
            w.U16(ref id);
            w.Bool(ref isUnlocked);
            if (isUnlocked)
                w.Records(ref upgrades);
        }
    }

    public sealed class Hero : IWired
    {
        public int id;
        public int shards;
        public int level;
        public int skinId;
        public HeroData.MissionState missionState;
        public int missionId;
        public uint restTimeout;
        public int item_slot_1;
        public int item_slot_2;
        public int item_slot_3;
        public int item_slot_4;
        public int vanity_hat;

        public void List(Wire w)
        {
            w.U16(ref id);
            w.U16(ref shards);
            w.U8(ref level);
            w.U16(ref skinId);
            w.Enum(ref missionState);
            w.U16(ref item_slot_1);
            w.U16(ref item_slot_2);
            w.U16(ref item_slot_3);
            w.U16(ref item_slot_4);
            w.U16(ref vanity_hat);
            if (missionState == HeroData.MissionState.Mission)
                w.U16(ref missionId);
            if (missionState == HeroData.MissionState.Rest)
                w.U32(ref restTimeout);
        }
    }

    public sealed class Preset : IWired
    {
        public int primaryWeaponId;
        public int secondaryWeaponId;
        public int firstAbilityId;
        public int secondAbilityId;
        public int heroId;

        public void List(Wire w)
        {
            w.U16(ref primaryWeaponId);
            w.U16(ref secondaryWeaponId);
            w.U16(ref firstAbilityId);
            w.U16(ref secondAbilityId);
            w.U16(ref heroId);
        }
    }

    public sealed class Kit : IWired
    {
        public int id;
        public int count;
        public bool wasPurchased;

        public void List(Wire w)
        {
            w.U16(ref id);
            w.U16(ref count);
            w.Bool(ref wasPurchased);
        }
    }

    public sealed class Patch : IWired
    {
        public int id;
        public int count;

        public void List(Wire w)
        {
            w.U16(ref id);
            w.U32(ref count);
        }
    }

    public sealed class Quest : IWired
    {
        public int id;
        public int progress;
        public bool ready;
        public bool completed;

        /// <summary>Not serialized.</summary>
        public QuestsPoolData.QuestPeriod period;

        public void List(Wire w)
        {
            w.U16(ref id);
            w.U16(ref progress);
            w.Bool(ref ready);
            w.Bool(ref completed);
        }
    }

    public sealed class QuestGroup : IWired
    {
        /// <summary>In the device's local time.</summary>
        public DateTime finishTimestamp;
        public QuestsPoolData.QuestPeriod period;
        public int[] allQuestIds = [];
        public int numQuestsAddedByVideoAds;
        public int numVideoAdsWatched;

        public void List(Wire w)
        {
            w.Enum(ref period);
            DateTime now = Clock.Local.DateTime;
            uint seconds = (uint)
                Math.Clamp(Math.Ceiling((finishTimestamp - now).TotalSeconds), 0, uint.MaxValue);
            w.U32(ref seconds);
            if (w.Reads)
                finishTimestamp = now.AddSeconds(seconds);
            w.U32s(ref allQuestIds);
            w.U8(ref numQuestsAddedByVideoAds);
            w.U8(ref numVideoAdsWatched);
        }
    }

    public sealed class EquipItem : IWired
    {
        public int id;
        public int count;

        public void List(Wire w)
        {
            w.U16(ref id);
            w.U16(ref count);
        }
    }

    public sealed class Medal : IWired
    {
        public int id;
        public int progress;
        public int grade;
        public bool is_unlocked;

        public void List(Wire w)
        {
            w.U16(ref id);
            w.Bool(ref is_unlocked);
            w.U32(ref progress);
            w.U16(ref grade);
        }
    }

    public sealed class ShopSlotData : IWired
    {
        public string id = "";
        public string cfg = "";

        public void List(Wire w)
        {
            w.Str(ref id);
            w.Str(ref cfg);
        }
    }

    public sealed class ShopOfferOverride : IWired
    {
        public string id = "";
        public int[] offerIds = [];
        public int[] offerFlags = [];

        public void List(Wire w)
        {
            w.Str(ref id);
            w.U16s(ref offerIds);
            w.Items(ref offerFlags, (ref int flag) => w.U8(ref flag));
        }
    }

    public sealed class OfferNotificationOverrides : IWired
    {
        public string id = "";
        public int[] offerIds = [];

        public void List(Wire w)
        {
            w.Str(ref id);
            w.U16s(ref offerIds);
            int[] unused = [];
            w.Items(ref unused, (ref int flag) => w.U8(ref flag));
        }
    }
}
