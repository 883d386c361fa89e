namespace Game.UI2;

/// <summary>An area of a screen that shows one of several tabs.</summary>
public interface IUiTabOwner
{
    /// <summary>The enum whose members name the tabs.</summary>
    Type GetTabType();

    void SpawnTabs(UiTabViewBase viewDesc, AbstractScreen2 ownerScreen);
    void OpenTab(int value);
    void OpenTabWithData(int value, UiTabData? data);

    /// <summary>Shows the current tab.</summary>
    void OpenCurrentTab();
    void OpenDefaultTab();

    /// <summary>Hides the current tab, which stays selected.</summary>
    void HideTab();

    /// <summary>Number of the current tab, or −1.</summary>
    int GetCurrentTab();
    UiTabData? GetCurrentTabData();
    void SetSavedTabData(int activeTab, UiTabData? activeTabData);
}
