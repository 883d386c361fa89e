namespace Game;

/// <summary>How many quests a period gives, and for how long.</summary>
public sealed class QuestsPeriodData
{
    public QuestsPoolData.QuestPeriod type;

    /// <summary>Quests that may be had for watching advertisements.</summary>
    public int maxNumberOfQuestsAddedByVideo;
    public int numVideosPerQuest = 1;
    public int timeoutDays = 1;
    public long eventTimeStartUTC;
    public long eventTimeEndUTC;
    public QuestPoolId[] questPoolGroups = [];
    public Sprite? questGroupImage;
    public int numQuests = 3;

    public int timeoutMinutes => timeoutDays * 1440;
}
