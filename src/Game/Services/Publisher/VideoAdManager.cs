using Reward = Game.KitItemsListData.Reward;

namespace Game;

/// <summary>Shows one rewarded video at a time and waits until the server grants what it is worth.</summary>
public sealed partial class VideoAdManager : SingletonCrossSceneAutoCreate<VideoAdManager>
{
    [Pending("shows a video")]
    public void ShowStoreRewardedVideo(Action<Reward[]>? callback, bool checkMeta) { }

    [Pending("shows a video")]
    public void ShowPostmatchRewardedVideo(Action? callback, bool checkMeta) { }

    [Pending("shows a video")]
    public void ShowQuestAddVideo(QuestsPoolData.QuestPeriod period, Action? callback, bool checkMeta) { }

    [Pending("shows a video")]
    public void ShowQuestReplacementVideo(
        QuestsPoolData.QuestPeriod period,
        Action? callback,
        bool checkMeta
    ) { }
}
