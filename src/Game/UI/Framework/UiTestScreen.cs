/*
 * Shows a label in the colour carried by the screen data and hosts one area with two tabs. The
 * buttons reopen this same screen with other data, switch tabs or go back through GameUI.
 */
namespace Game.UI2;

/// <summary>Test screen for screen data, tabs and navigation.</summary>
public sealed class UiTestScreen : AbstractScreen2
{
    /// <summary>
    /// Tab instances are keyed by plain integers, so the order here has to agree with the tab
    /// numbers set in tabs1.
    /// </summary>
    public enum TestScreenTab
    {
        DiagonalButtons,
        LineButtons,
    }

    public sealed class Data : ScreenData
    {
        public Color testLabelColor = Color.White;
    }

    /// <summary>Takes the colour from the screen data.</summary>
    [Authored]
    private Text? _labelToChangeColor;

    [Authored]
    private UiTabViewBase tabs1 = new();

    /// <summary>
    /// A single instance, since it holds the spawned tabs; GetTabs builds a new dictionary on each
    /// call but hands out this same view.
    /// </summary>
    private readonly UiTabView<TestScreenTab> tabs1view = new();

    public override UIScreens GetScreenType() => UIScreens.UiTestScreen;

    public override Dictionary<IUiTabOwner, UiTabViewBase> GetTabs() => new() { [tabs1view] = tabs1 };

    public override ScreenData GetDefaultData() => new Data();

    public override void UpdateScreenData()
    {
        if (CastData<Data>() is { } data && _labelToChangeColor.Exists())
            _labelToChangeColor.Color = data.testLabelColor;
    }

    [CalledByContent]
    public void BackButtonClicked() => GameUI.BackToPreviousScreen();

    [CalledByContent]
    public void OpenGreen() => Open(new(0, 1, 0, 1));

    [CalledByContent]
    public void OpenRed() => Open(new(1, 0, 0, 1));

    private static void Open(Color color) =>
        GameUI.OpenScreen(UIScreens.UiTestScreen, new Data { testLabelColor = color });

    [CalledByContent]
    public void OpenTab1() => OpenTab(TestScreenTab.DiagonalButtons);

    [CalledByContent]
    public void OpenTab2() => OpenTab(TestScreenTab.LineButtons);

    [CalledByContent]
    public void OpenScreenWithTab2()
    {
        Data data = new() { testLabelColor = new(1, 0, 1, 1) };
        // State 3 makes the line tab's label blue, while the screen's own label turns magenta.
        data.OpenTab(TestScreenTab.LineButtons, new UiTestScreenLineTab.Data { state = 3 });
        GameUI.OpenScreen(UIScreens.UiTestScreen, data);
    }
}
