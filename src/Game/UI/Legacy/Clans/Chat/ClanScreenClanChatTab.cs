namespace Game.UI;

public sealed class ClanScreenClanChatTab : LegacyViewTab
{
    [Authored]
    private ChatComponent _chat = null!;

    public override void Init()
    {
        base.Init();
        _chat.Init(ChatComponent.Channel.Clan);
        _chat.OnAddNewChatMessage += UpdateNewDataIndicator;
        _chat.OnReadAllNewMessages += UpdateNewDataIndicator;
    }

    public override void Enable(int dataId)
    {
        base.Enable(dataId);
        _chat.SetActive(true, false);
    }

    public override void Disable(bool immediately, Action? callback)
    {
        base.Disable(immediately, callback);
        _chat.SetActive(false, false);
    }

    public override void OnScreenEnable() => _chat.Enable();

    public override void OnScreenDisable() => _chat.Disable();

    public override void UpdateNewDataIndicator() =>
        _newDataAlert.OrNull()?.SetActive(_chat.HasUnreadMessages);
}
