namespace Game;

public sealed partial class QuestData
{
    public sealed partial class Counter
    {
        /// <summary>How many events it takes.</summary>
        public int threshold = 1;
    }

    /// <summary>The screen to open; its number travels as a byte.</summary>
    public int QuestScreen;
    public bool OpenScreen;
    public KitId questRewardKit;
    public bool getRewardFromPool = true;
    public Counter[] counters = [];

    /// <summary>The target that a patch gave; -1: the sum of the counters.</summary>
    public int countersSum = -1;
}
