namespace Game;

/// <summary>Quests that are drawn together.</summary>
public sealed partial class QuestsPoolData
{
    public QuestData[] quests = [];
}
