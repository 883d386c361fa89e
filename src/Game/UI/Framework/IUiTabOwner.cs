namespace Game.UI2;

/// <summary>An area of a screen that shows one of several tabs.</summary>
public interface IUiTabOwner
{
    /// <summary>The enumeration that names its tabs.</summary>
    Type GetTabType();

    void SpawnTabs(UiTabViewBase viewDesc, AbstractScreen2 ownerScreen);
    void OpenTab(int value);
    void OpenTabWithData(int value, UiTabData? data);

    /// <summary>Shows the tab that is current.</summary>
    void OpenCurrentTab();
    void OpenDefaultTab();

    /// <summary>Hides the current tab, which stays current.</summary>
    void HideTab();

    /// <summary>−1 for none.</summary>
    int GetCurrentTab();
    UiTabData? GetCurrentTabData();
    void SetSavedTabData(int activeTab, UiTabData? activeTabData);
}
