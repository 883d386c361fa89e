/*
 * Runs the preset panel that appears after a death. Init prepares the presets and hides the panel;
 * OnShowKillScreen stores the data and starts ShowKiller, which waits, opens the panel, highlights
 * the active preset and fills in the killer. A click passes through OnPresetClick, which moves the
 * highlight and asks KillInfoScreen to go to battle. The stored killer also decides whose emojis
 * OnChatWheelMessage shows, until ClearKillerInfo resets it.
 */
namespace Game.UI.GameScreenComponents;

/// <summary>A row of presets in the battle screen. Superseded by the respawn screen.</summary>
public sealed class RespawnInfo : GameScreenComponent
{
    [Authored]
    private Raycaster _raycaster = null!;

    /// <summary>Contains the presets.</summary>
    [Authored]
    private CustomCanvasGroup _canvasGroup = null!;

    [Authored]
    private AudioClipPlayer? _audioPlayer;

    [Authored]
    private LoadoutPreset[] _presets = [];

    [Authored]
    private SceneObject _killerStatsRoot = null!;

    [Authored]
    private Text _killerNameLabel = null!;

    [Authored]
    private Text _killerStatsLabel = null!;

    [Authored]
    private Image _chatWheelIcon = null!;

    [Authored]
    private CustomCanvasGroup _chatWheelIconCanvasGroup = null!;

    [Authored]
    private Image? _killerAvatarImage;

    [Authored]
    private Image? _killerFlagImage;

    /// <summary>Seconds for which the player sees the death before the panel appears.</summary>
    [Authored]
    private float _showDelay = 1;

    /// <summary>
    /// Starts at -1, which matches no preset, so a first click on preset 0 isn't mistaken for a
    /// repeated one.
    /// </summary>
    private int _currentIndex = -1;
    private ClientManager.SelectPresetData _selectData;
    private Character? _killer;

    public override void Init()
    {
        for (int i = 0; i < _presets.Length; i++)
        {
            // The lambda needs its own copy. Capturing i would give all handlers its final value,
            // _presets.Length.
            int index = i;
            _presets[i].Init(i, false);
            _presets[i].onClick += () => OnPresetClick(index);
        }
        _chatWheelIcon.Color = ChatWheelConfig.Instance.TauntColor;
        _chatWheelIconCanvasGroup.SetActive(false, true, false);
        _canvasGroup.SetActive(false, true, false);
    }

    /// <summary>
    /// Called when the player dies. Only for code that shows this panel instead of the respawn screen.
    /// </summary>
    public void OnShowKillScreen(ClientManager.SelectPresetData data)
    {
        _selectData = data;
        Run(ShowKiller(data));
    }

    private IEnumerator<Wait> ShowKiller(ClientManager.SelectPresetData data)
    {
        // Milliseconds until data.time, or 0 if that has passed. With 2000 left and a delay of 1,
        // the wait is 2 + 1 + 0.05 = 3.05 seconds.
        int left = Math.Max(0, data.time - KNet.NetworkEnviroment.TimeManager.CurrentTime);
        yield return Wait.Seconds(left / 1000f + _showDelay + 0.05f);
        _raycaster.IsEnabled = true;
        _canvasGroup.SetActive(true);
        FocusPreset(data.activePresetIndex, false);
        // Read after the wait, during which the character may have been destroyed. The panel then
        // still opens, but without the killer's details.
        _killer = data.killerData.killer.OrNull();
        _killerStatsRoot.IsActive = _killer != null;
        if (_killer == null)
            yield break;
        UiElements.WriteName(_killerNameLabel, data.killerData.killerName);
        _killerStatsLabel.Value = TextsManager.GetText(_killer.GetHeroData()?.name ?? "");
        UiElements.Show(_killerAvatarImage, AvatarConfig.Instance.GetAvatar(data.killerData.avatarId)?.Icon);
        UiElements.Show(
            _killerFlagImage,
            CountryCodes.Instance.FindByCode(data.killerData.countryCode)?.flagSprite
        );
    }

    /// <summary>Shows an emoji beside the killer's name if the killer sent it.</summary>
    public void OnChatWheelMessage(EmojiId id, Character? character)
    {
        // Also drops messages that arrive before ShowKiller has set the killer, or after the
        // details were cleared.
        if (_killer == null || character != _killer || EmojiConfig.Instance.IsTeamOnlyEmoji(id.value))
            return;
        _chatWheelIcon.Sprite = EmojiConfig.Instance.GetEmojiSprite(id.value);
        _chatWheelIconCanvasGroup.SetActive(true);
    }

    public override void OnScreenDisable()
    {
        ClientManager.Instance.OnShowKillScreen -= OnShowKillScreen;
        _raycaster.IsEnabled = false;
        _canvasGroup.SetActive(false, true, false);
        // Ends a ShowKiller that is still waiting; otherwise it would open the panel again after
        // the screen was closed.
        StopTasks();
        UIManager.Instance.CharacterRenderer1.OrNull()?.Disable();
        ClearKillerInfo();
    }

    public override void OnGameOver()
    {
        ClearKillerInfo();
        StopTasks();
    }

    public void OnPresetClick(int index)
    {
        // Clicks on the highlighted or a blocked preset do nothing. A missing list, or an index
        // beyond its end, counts as not blocked.
        if (index == _currentIndex || _selectData.isPresetBlocked?.ElementAtOrDefault(index) == true)
            return;
        FocusPreset(index, false);
        _audioPlayer.OrNull()?.Play();
        UI2.KillInfoScreen.GoToBattleNew(index);
    }

    /// <summary>
    /// Also redraws the presets, because LoadoutPreset.SetActive calls UpdateInfo. An index that
    /// matches none removes the highlight from all.
    /// </summary>
    public void FocusPreset(int index, bool immediately)
    {
        _currentIndex = index;
        for (int i = 0; i < _presets.Length; i++)
            _presets[i].SetActive(i == index, immediately);
    }

    private void ClearKillerInfo()
    {
        _killerNameLabel.Value = _killerStatsLabel.Value = "";
        _killerStatsRoot.IsActive = false;
        // From here on OnChatWheelMessage ignores emojis until another killer is shown.
        _killer = null;
        _chatWheelIconCanvasGroup.SetActive(false, true, false);
    }
}
