using Game.Meta;
using static FriendsToggleSelector;

namespace Game.UI2;

/// <summary>Those who want to be friends.</summary>
public sealed class FriendsScreenRequestsTab : UiTab
{
    [Authored]
    private SceneObject _contentPivot = null!;

    [Authored]
    private FriendsDayResult _friendsDayResultTemplate = null!;

    /// <summary>There are none.</summary>
    [Authored]
    private SceneObject _messageScreen = null!;

    private readonly List<FriendsDayResult> _poolList = [];
    private PoolContainer<FriendsDayResult> _pool = null!;

    public override void InitTab(AbstractScreen2 parentScreen)
    {
        base.InitTab(parentScreen);
        _pool = new(_friendsDayResultTemplate, 5);
        FriendsUpdateContent.Instance.UpdateFriendsAction += UpdateTabData;
    }

    public override void UpdateTabData()
    {
        if (IsOn(ToggleFriendsButtonName.RequestsButton))
            LoadInvitesFriends();
    }

    private void LoadInvitesFriends()
    {
        AccountInfo[] inviters = Friends.Instance.AllInviters ?? [];
        _messageScreen.IsActive = inviters.Length == 0;
        // Cards that stay can be pressed meanwhile.
        if (FriendsCard.Show(_poolList, inviters))
            return;
        StoreItems();
        foreach (AccountInfo inviter in inviters)
        {
            FriendsDayResult card = _pool.GetItem(_contentPivot);
            card.Object.Index = _poolList.Count;
            _poolList.Add(card);
            card.FriendsScreenRequestsTab = this;
            card.SetAccountInfo(inviter);
        }
    }

    public override void OnTabDisabled() => StoreItems();

    private void StoreItems()
    {
        foreach (FriendsDayResult card in _poolList)
            _pool.StoreItem(card);
        _poolList.Clear();
    }
}
