namespace Game;

/// <summary>Number and duration of the quests in a period.</summary>
public sealed class QuestsPeriodData
{
    public QuestsPoolData.QuestPeriod type;

    /// <summary>Quests that the player can add by watching advertisements.</summary>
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
