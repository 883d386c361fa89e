/*
 * Describes the coming match by its level, its participants and two ids. List handles the level
 * and the players before the ids, and each player is a nested record that in turn holds a list of
 * presets. All of it passes through the same Wire, so a change to the player's fields also shifts
 * the match ids that follow.
 */
namespace Game.Meta;

/// <summary>Data of a match that is about to start.</summary>
public sealed class MatchInfo : IWired
{
    public sealed class Player : IWired
    {
        /// <summary>
        /// Comes from the message and is not worked out here from playerId.
        /// </summary>
        public bool isLocal;
        public bool isBot;
        public TeamId team;

        /// <summary>Index of the squad within the team.</summary>
        public int groupIndex;
        public string tag = "";
        public int tagColor;
        public string name = "";
        public string countryCode = "";
        public int avatarId;
        public int flagId;
        public int rating;
        public int experience;
        public int activePreset;
        public PlayerData.Preset[] presets = [];
        public string playerId = "";
        public int demoMedal1;
        public int demoMedal2;
        public int demoMedal3;
        public int demoMedalGrade1;
        public int demoMedalGrade2;
        public int demoMedalGrade3;

        public void List(Wire w)
        {
            w.Bool(ref isLocal);
            w.Bool(ref isBot);
            w.Enum(ref team);
            w.U8(ref groupIndex);
            w.Str(ref tag);
            w.U8(ref tagColor);
            w.Str(ref name);
            w.Str(ref countryCode);
            w.U16(ref avatarId);
            w.U16(ref flagId);
            // Takes 32 bits here but 16 in AccountInfo, so the two layouts are not
            // interchangeable.
            w.U32(ref rating);
            w.U32(ref experience);
            w.U8(ref activePreset);
            // The list has its own count, so player records vary in length, and playerId is
            // reached only after the presets have been read.
            w.Records(ref presets);
            w.Str(ref playerId);
            // The three medals come first and then their three grades, two bytes each.
            w.U16(ref demoMedal1);
            w.U16(ref demoMedal2);
            w.U16(ref demoMedal3);
            w.U16(ref demoMedalGrade1);
            w.U16(ref demoMedalGrade2);
            w.U16(ref demoMedalGrade3);
        }
    }

    public int levelId;
    public Player[] players = [];
    public string matchId = "";

    /// <summary>Id of the match in statistics.</summary>
    public long statMatchId;

    public void List(Wire w)
    {
        w.U8(ref levelId);
        w.Records(ref players);
        w.Str(ref matchId);
        w.U64(ref statMatchId);
    }
}
