/*
 * Creates the tabs of one area from their templates and tracks which one is current. SpawnTabs
 * must run first, as the other methods work on the instances it stores by number and by class. It
 * only selects a tab; OpenCurrentTab makes it visible. Later switches go through OpenTabByLink,
 * which disables the old tab before it enables the new one.
 */
namespace Game.UI2;

/// <summary>A tab area of a screen. The members of <typeparamref name="T"/> name its tabs.</summary>
public sealed class UiTabView<T> : IUiTabOwner
    where T : struct, Enum
{
    private readonly Dictionary<int, UiTab> tabInstances = [];
    /// <summary>
    /// Keyed by the exact runtime class, so a lookup by a base class finds nothing.
    /// </summary>
    private readonly Dictionary<Type, UiTab> screenInstancesTyped = [];
    private UiTab? _defaultTab;

    /// <summary>The tab that is visible whenever the screen is.</summary>
    public UiTab? CurrentTab { get; set; }

    public Type GetTabType() => typeof(T);

    /// <summary>The tab of the given class, or null.</summary>
    public TTab? GetTab<TTab>()
        where TTab : UiTab => screenInstancesTyped.GetValueOrDefault(typeof(TTab)) as TTab;

    public void SpawnTabs(UiTabViewBase viewDesc, AbstractScreen2 ownerScreen)
    {
        UiTab? first = null;
        foreach (UiTabViewDescBase desc in viewDesc.tabTemplates)
        {
            UiTab tab = desc.tabTemplate.Clone(viewDesc.canvasOrPanel.Object);
            UiRect rect = UiRectOf(tab);
            rect.AnchorMin = Vector2.Zero;
            rect.AnchorMax = Vector2.One;
            rect.SizeDelta = Vector2.Zero;
            rect.AnchoredPosition = Vector2.Zero;
            tabInstances[desc.tab] = tab;
            screenInstancesTyped[tab.GetType()] = tab;
            tab.OnSpawned();
            first ??= tab;
            if (desc.tab == viewDesc.defaultTab)
                _defaultTab ??= tab;
        }
        // A second loop, so that InitTab runs only when all the tabs exist.
        foreach (UiTab tab in tabInstances.Values)
            tab.InitTab(ownerScreen);
        // Falls back to the tab of the first template when no tab number equals defaultTab.
        CurrentTab = _defaultTab ??= first;
    }

    private static UiRect UiRectOf(UiTab tab) => tab.Object.Get<UiRect>() ?? tab.Object.Add<UiRect>();

    public void OpenTabByLink(UiTab? newTab)
    {
        if (newTab == CurrentTab)
            return;
        CurrentTab?.Disable();
        CurrentTab = newTab;
        newTab?.Enable();
    }

    public void OpenTab(int value)
    {
        if (tabInstances.TryGetValue(value, out UiTab? tab))
            OpenTabByLink(tab);
    }

    public void OpenTabWithData(int value, UiTabData? data)
    {
        if (!tabInstances.TryGetValue(value, out UiTab? tab))
            return;
        // Null keeps the data the tab already has. The data is set before opening because Enable
        // refreshes the content.
        if (data != null)
            tab.SetTabData(data);
        OpenTabByLink(tab);
    }

    public void OpenCurrentTab() => CurrentTab?.Enable();

    public void OpenDefaultTab()
    {
        if (_defaultTab == null)
            return;
        _defaultTab.SetTabData(_defaultTab.GetDefaultData());
        OpenTabByLink(_defaultTab);
    }

    public void HideTab() => CurrentTab?.Disable();

    /// <summary>
    /// Returns the number of the current tab, or -1 if none of the spawned tabs is current.
    /// </summary>
    public int GetCurrentTab()
    {
        foreach ((int value, UiTab tab) in tabInstances)
            if (tab == CurrentTab)
                return value;
        return -1;
    }

    public UiTabData? GetCurrentTabData() => CurrentTab?.GetCurrentTabData();

    public void SetSavedTabData(int activeTab, UiTabData? activeTabData)
    {
        if (!tabInstances.TryGetValue(activeTab, out UiTab? tab))
            return;
        // Null is stored here too, which makes CastData fall back to the default data.
        tab.SetTabData(activeTabData);
        OpenTab(activeTab);
    }
}
