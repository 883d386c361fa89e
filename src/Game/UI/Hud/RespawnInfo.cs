namespace Game.UI.GameScreenComponents;

/// <summary>A row of presets within the battle's screen. The screen after a death has taken its place.</summary>
public sealed class RespawnInfo : GameScreenComponent
{
    [Authored]
    private Raycaster _raycaster = null!;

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

    private int _currentIndex = -1;
    private readonly ClientManager.SelectPresetData _selectData;

    public override void Init()
    {
        for (int i = 0; i < _presets.Length; i++)
        {
            int index = i;
            _presets[i].Init(i, false);
            _presets[i].onClick += () => OnPresetClick(index);
        }
        _chatWheelIcon.Color = ChatWheelConfig.Instance.TauntColor;
        _chatWheelIconCanvasGroup.SetActive(false, true, false);
    }

    public override void OnScreenEnable(Character? target) { }

    public override void OnGameStart() { }

    public override void UpdateComponent(Character? target, bool immediately) { }

    public override void OnScreenDisable()
    {
        _raycaster.IsEnabled = false;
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
        if (index == _currentIndex || _selectData.isPresetBlocked?.ElementAtOrDefault(index) == true)
            return;
        FocusPreset(index, false);
        _audioPlayer.OrNull()?.Play();
        UI2.KillInfoScreen.GoToBattleNew(index);
    }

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
        _chatWheelIconCanvasGroup.SetActive(false, true, false);
    }
}
