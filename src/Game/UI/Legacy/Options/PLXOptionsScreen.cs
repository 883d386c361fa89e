using Game;
using Game.UI;

/// <summary>Settings in five panels, one of which is visible.</summary>
public sealed class PLXOptionsScreen : AbstractScreen
{
    private static PLXOptionsScreen? _first;

    [Authored]
    private Button _CloseSettingsButton = null!;

    [Authored]
    private Button _PLXSettingsButton = null!;

    [Authored]
    private Canvas _PLXSettingsCanvas = null!;

    [Authored]
    private SceneObject? _shopButtonObject;

    /// <summary>In order: game, controls, audio, account, other.</summary>
    [Authored]
    private Button[] _panelButtons = [];

    [Authored]
    private Canvas[] _panels = [];

    protected override void AwakeEvent()
    {
        // Each load of the scene creates another instance.
        if (_first.Exists())
        {
            Object.Destroy();
            return;
        }
        _first = this;
        _CloseSettingsButton.Clicked.Add(CloseSettingsButtonClick);
        _PLXSettingsButton.Clicked.Add(OnPLXSettingsButtonClick);
        for (int i = 0; i < _panelButtons.Length; i++)
        {
            int panel = i;
            _panelButtons[i].Clicked.Add(() => ShowPanel(panel));
        }
        Object.KeepAcrossScenes();
    }

    public void OnPLXSettingsButtonClick()
    {
        UiElements.ShowCanvas(_PLXSettingsCanvas, true);
        ShowPanel(0);
        UiElements.Show(_shopButtonObject, false);
    }

    public void CloseSettingsButtonClick()
    {
        UiElements.ShowCanvas(_PLXSettingsCanvas, false);
        ShowPanel(-1);
        UiElements.Show(_shopButtonObject, true);
    }

    private void ShowPanel(int index)
    {
        for (int i = 0; i < _panels.Length; i++)
            UiElements.ShowCanvas(_panels[i], i == index);
    }
}
