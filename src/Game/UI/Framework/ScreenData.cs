namespace Game.UI2;

/// <summary>What a screen is opened with, and the tabs it had when it was left. Screens add fields in kinds of their own.</summary>
public class ScreenData
{
    public sealed record UserTabData(Type typeOfEnum, int valueOfEnum, UiTabData? tabData);

    private readonly Dictionary<IUiTabOwner, int> activeTabEnums = [];
    private readonly Dictionary<IUiTabOwner, UiTabData?> activeTabData = [];

    /// <summary>Tabs that the opener asked for. They are opened again at every return.</summary>
    private List<UserTabData>? userProvidedTabs;

    /// <summary>Asks for a tab before the screen is opened.</summary>
    public void OpenTab<T>(T value, UiTabData? optionalTabData = null)
        where T : struct
    {
        if (!typeof(T).IsEnum)
        {
            Logger.LogError("OpenTab should use enums, but non-enum provided: " + typeof(T).Name);
            return;
        }
        (userProvidedTabs ??= []).Add(new(typeof(T), Convert.ToInt32(value), optionalTabData));
    }

    public void SaveTabData(AbstractScreen2 screen)
    {
        foreach (var owner in screen.GetTabs().Keys)
        {
            activeTabEnums[owner] = owner.GetCurrentTab();
            activeTabData[owner] = owner.GetCurrentTabData();
        }
    }

    public void RestoreTabData(AbstractScreen2 screen)
    {
        List<IUiTabOwner> opened = [];
        foreach (UserTabData asked in userProvidedTabs ?? [])
            if (screen.OpenTabFromData(asked) is { } owner)
                opened.Add(owner);
        foreach (var owner in screen.GetTabs().Keys)
        {
            if (opened.Contains(owner))
                continue;
            if (activeTabEnums.TryGetValue(owner, out int tab))
                owner.SetSavedTabData(tab, activeTabData[owner]);
            else
                owner.OpenDefaultTab();
        }
    }
}
