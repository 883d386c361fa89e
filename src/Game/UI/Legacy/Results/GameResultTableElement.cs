using MissionType = Game.LevelData.MissionType;

namespace Game.UI;

/// <summary>A player's row in the score table, with buttons to add a friend or report the player.</summary>
public sealed class GameResultTableElement : Component
{
    public struct GameResultTableElementData
    {
        public int experience;
        public int rating;
        public AvatarId avatarId;
        public string countryCode;

        /// <summary>Includes the clan's tag.</summary>
        public string name;
        public Sprite[] itemsSprites;
        public int kills;
        public int deaths;
        public int assists;
        public int scores;
        public bool isWinner;
        public bool isLocal;
        public string playerId;
        public MissionType missionType;
    }

    public sealed class TableElementButton
    {
        public Button button = null!;
        public SceneObject root = null!;
        public CanvasGroup canvasGroup = null!;

        public void SetActive(bool flag) => root.IsActive = flag;

        /// <summary>Only dims the button: a click then shows the reason.</summary>
        public void SetInteractable(bool flag) => canvasGroup.Alpha = flag ? 1 : 0.5f;
    }

    [Authored]
    private Image _avatar = null!;

    [Authored]
    private Text _nameLabel = null!;

    [Authored]
    private Image _flag = null!;

    [Authored]
    private Image[] _itemIcons = [];

    [Authored]
    private Text _killsLabel = null!;

    [Authored]
    private Text _deathsLabel = null!;

    [Authored]
    private Text _assistsLabel = null!;

    [Authored]
    private Text _scoresLabel = null!;

    [Authored]
    private TableElementButton _addToFriendsButton = new();

    [Authored]
    private TableElementButton _reportPlayerButton = new();

    [Authored]
    private Font _defaultFont = Font.SemiBold;

    /// <summary>For the player's own row.</summary>
    [Authored]
    private Font _localFont = Font.Bold;

    /// <summary>Reasons for a report.</summary>
    [Authored]
    private DialogToggleElement.ElementData[] _reportElementData = [];

    private GameResultTableElementData _data;

    private Text[] Texts => [_nameLabel, _killsLabel, _deathsLabel, _assistsLabel, _scoresLabel];

    public void SetData(GameResultTableElementData data)
    {
        _data = data;
        UiElements.Show(_avatar, AvatarConfig.Instance.GetAvatar(data.avatarId)?.Icon);
        UiElements.Show(_flag, CountryCodes.Instance.FindByCode(data.countryCode)?.flagSprite);
        _nameLabel.Value = data.name;
        for (int i = 0; i < _itemIcons.Length; i++)
            UiElements.Show(_itemIcons[i], data.itemsSprites.ElementAtOrDefault(i));
        _killsLabel.Value = $"{data.kills}";
        _deathsLabel.Value = $"{data.deaths}";
        _assistsLabel.Value = $"{data.assists}";
        _scoresLabel.Value = $"{data.scores}";
        _scoresLabel.IsEnabled = data.missionType is MissionType.Deathmatch or MissionType.Domination;
        SetColor(data.isLocal ? UIConfig.Instance.goldColor : UIConfig.Instance.whiteColor);
        SetFont(data.isLocal ? _localFont : _defaultFont);
        ShowButtons();
    }

    public void SetFont(Font font)
    {
        foreach (Text text in Texts)
            text.Font = font;
    }

    public void SetColor(Color color)
    {
        foreach (Text text in Texts)
            text.Color = color;
    }

    private void ShowButtons()
    {
        GameResultTableElementData data = _data;
        _addToFriendsButton.SetActive(
            !data.isLocal
                && Account.Instance.AccountLevel >= PlayerProgressionConfig.Instance.MinLevelForFriends
        );
        _reportPlayerButton.SetActive(!data.isLocal);
        bool isFriend = Friends.Instance.IsAlreadyFriend(data.playerId);
        _addToFriendsButton.SetInteractable(!isFriend);
        _reportPlayerButton.SetInteractable(!ReportedPlayers.Contains(data.playerId));
        Listen(_addToFriendsButton, () =>
        {
            if (isFriend)
                ShowMessage("friends_screen_already_friend", UIConfig.Instance.GoldColorHex);
            else
                Friends.Instance.AddFriendDialog(data.name, data.playerId);
        });
        Listen(_reportPlayerButton, ReportPlayer);
    }

    private static void Listen(TableElementButton to, Action action)
    {
        to.button.Clicked.Clear();
        to.button.Clicked.Add(action);
    }

    private void ShowMessage(string key, string color) =>
        UIManager.Instance.ShowDialogMessage(TextsManager.GetTextFormat(key, _data.name, color));

    private void ReportPlayer()
    {
        string red = UIConfig.Instance.RedColorHex;
        if (ReportedPlayers.Contains(_data.playerId))
            ShowMessage("dialog_message_player_already_reported", red);
        else
            UIManager.Instance.ShowTogglesMessage(
                TextsManager.GetTextFormat("dialog_message_report_player", _data.name, red),
                _reportElementData,
                OnReportConfirmed
            );
    }

    internal void OnReportConfirmed(bool[] reasons)
    {
        AnalyticsManager.Instance.ReportPlayer(
            _data.playerId,
            _data.name,
            reasons,
            _data.playerId == _data.name
        );
        ShowMessage("dialog_message_player_sucessfully_reported", UIConfig.Instance.RedColorHex);
        ReportedPlayers.Add(_data.playerId);
        SetData(_data);
    }
}
