/*
 * Carries a member's view of a clan: the public profile first, then balances, levels, missions and
 * shop. List passes the fields to Wire in a fixed order, and Wire reads or writes them depending
 * on its direction. Missions and shop items are nested records with a List of their own.
 * ClanResponse sends the whole as an optional record.
 */
namespace Game.Meta;

/// <summary>The player's clan, with data for members only.</summary>
public sealed class Clan : IWired
{
    public sealed class ClanMission : IWired
    {
        public enum State
        {
            HasNoHeroes,
            HasHeroes,
            Failed,
            Ready,
            RewardClaimed,
        }

        public int id;
        public State state;
        public int progress;
        public int requiredProgress;

        /// <summary>Only serialized while heroes are on the mission.</summary>
        public long completionTimeout;

        /// <summary>Only serialized when the mission is completed.</summary>
        public int usedDoublers;

        public void List(Wire w)
        {
            w.U16(ref id);
            w.Enum(ref state);
            w.U32(ref progress);
            w.U32(ref requiredProgress);
            // The state is listed before this test, so when reading it already holds the received
            // value. A Failed mission takes 2 + 1 + 4 + 4 = 11 bytes, one with HasHeroes 19 and
            // one that is Ready 13.
            if (state == State.HasHeroes)
                w.U64(ref completionTimeout);
            if (state == State.Ready)
                w.U16(ref usedDoublers);
        }
    }

    public sealed class ShopItem : IWired
    {
        public int itemId;
        public int price;

        public void List(Wire w)
        {
            w.U32(ref itemId);
            w.U32(ref price);
        }
    }

    public ClanInfo clanInfo = new();
    public long version;
    public long doublers;
    public long clanCurrency;
    public long softCurrency;
    public long hardCurrency;

    /// <summary>Items bought by the clan.</summary>
    public int[] itemIds = [];
    public int donationCapacityLevel;
    public int shopCapacityLevel;
    public int missionSlotsCount;
    public uint missionsTimeout;
    public ClanMission[] clanMissions = [];
    public uint shopTimeout;
    public ShopItem[] shopItems = [];

    public void List(Wire w)
    {
        w.Record(ref clanInfo);
        w.U64(ref version);
        w.U64(ref doublers);
        w.U64(ref clanCurrency);
        w.U64(ref softCurrency);
        w.U64(ref hardCurrency);
        // Each id takes four bytes here, as ShopItem.itemId does.
        w.U32s(ref itemIds);
        w.U8(ref donationCapacityLevel);
        w.U8(ref shopCapacityLevel);
        w.U8(ref missionSlotsCount);
        w.U32(ref missionsTimeout);
        w.Records(ref clanMissions);
        w.U32(ref shopTimeout);
        w.Records(ref shopItems);
    }
}
