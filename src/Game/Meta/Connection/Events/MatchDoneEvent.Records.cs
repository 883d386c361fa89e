namespace Game.Meta;

public sealed partial class MatchDoneEvent
{
    /// <summary>Rewards for one kind of action.</summary>
    public sealed class Reward : IWired
    {
        public enum Reason
        {
            Win,
            Lose,
            Kills,
            TimeInGame,
            TimeAlive,
            Winner1,
            Winner2,
            Winner3,
            Winner4,
            Winner5,
            Loser1,
            Loser2,
            Loser3,
            Loser4,
            Loser5,
            FirstMatches,
        }

        public Reason reason;
        public int softCurrency;
        public int experience;
        public int num_keys;

        public void List(Wire w)
        {
            w.Enum(ref reason);
            w.U32(ref softCurrency);
            w.U32(ref experience);
            w.U32(ref num_keys);
        }
    }

    public sealed class PatchReward : IWired
    {
        public PatchId patchId;
        public int amount;

        public void List(Wire w)
        {
            w.Id(ref patchId);
            w.U8(ref amount);
        }
    }

    public sealed class Player : IWired
    {
        public string playerId = "";
        public string tag = "";
        public int tagColor;
        public string name = "";
        public TeamId team;
        public string countryCode = "";
        public int avatarId;
        public int rating;
        public int experience;
        public int score;
        public int kills;
        public int deaths;
        public int assists;
        public int moneyCaseScore;

        public void List(Wire w)
        {
            w.Str(ref playerId);
            w.Str(ref tag);
            w.U8(ref tagColor);
            w.Str(ref name);
            w.Enum(ref team);
            w.Str(ref countryCode);
            w.U16(ref avatarId);
            w.U32(ref rating);
            w.U32(ref experience);
            w.U16(ref score);
            w.U8(ref kills);
            w.U8(ref deaths);
            w.U8(ref assists);
            w.U8(ref moneyCaseScore);
        }
    }

    public sealed class Leader : IWired
    {
        public string playerId = "";

        /// <summary>The metric in which the player was best.</summary>
        public GameResultConfig.LeaderMetricType metric;
        public PlayerData.Preset preset = new();

        public void List(Wire w)
        {
            w.Str(ref playerId);
            w.Enum(ref metric);
            w.Record(ref preset);
        }
    }

    public sealed class LevelUpReward : IWired
    {
        public int level;
        public KitItemsListData.Reward[] rewards = [];

        public void List(Wire w)
        {
            w.U16(ref level);
            w.ShownRewards(ref rewards);
        }
    }

    public sealed class Death : IWired
    {
        public DamageType damageType;
        public HeroId heroId;

        public void List(Wire w)
        {
            w.Enum(ref damageType);
            w.Id(ref heroId);
        }
    }

    public enum RouletteResultState
    {
        Success,
        Fail,
        Ignore,
    }

    public sealed class RouletteResult : IWired
    {
        /// <summary>Factor for serializing probabilities as integers.</summary>
        private const float Unit = 10000;

        public RouletteResultState state;

        /// <summary>From 0 to 1, after the changes below.</summary>
        public float chance;
        public float chanceDelta;
        public float premiumChanceDelta;
        public int energy;
        public uint energyRecoveryTimeout;

        /// <summary>Only serialized on success.</summary>
        public KitItemsListData.Reward[] rewards = [];

        public void List(Wire w)
        {
            w.Enum(ref state);
            Chance(w, ref chance);
            Chance(w, ref chanceDelta);
            Chance(w, ref premiumChanceDelta);
            w.U8(ref energy);
            w.U32(ref energyRecoveryTimeout);
            if (state != RouletteResultState.Success)
                return;
            w.ShownRewards(ref rewards);
        }

        private static void Chance(Wire w, ref float chance)
        {
            int number = (int)MathF.Round(chance * Unit);
            w.U32(ref number);
            chance = number / Unit;
        }
    }
}
