namespace Game.UI2;

/// <summary>
/// The data that a screen is opened with, and the tabs that were open when the player left it. Screens add fields in
/// subclasses.
/// </summary>
public class ScreenData
{
    public sealed record UserTabData(Type typeOfEnum, int valueOfEnum, UiTabData? tabData);

    private readonly Dictionary<IUiTabOwner, int> activeTabEnums = [];
    private readonly Dictionary<IUiTabOwner, UiTabData?> activeTabData = [];

    /// <summary>Tabs that the caller requested. They are opened again whenever the player returns.</summary>
    private List<UserTabData>? userProvidedTabs;

    /// <summary>Selects a tab before the screen is opened.</summary>
    public void OpenTab<T>(T value, UiTabData? optionalTabData = null)
        where T : struct
    {
        if (IsTabType<T>())
            (userProvidedTabs ??= []).Add(new(typeof(T), Convert.ToInt32(value), optionalTabData));
    }

    /// <summary>Whether the type is an enum, as tab ids must be; logs an error if it isn't.</summary>
    internal static bool IsTabType<T>()
    {
        if (!typeof(T).IsEnum)
            Logger.LogError("OpenTab should use enums, but non-enum provided: " + typeof(T).Name);
        return typeof(T).IsEnum;
    }

    public void SaveTabData(AbstractScreen2 screen)
    {
        foreach (IUiTabOwner owner in screen.GetTabs().Keys)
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
        foreach (IUiTabOwner owner in screen.GetTabs().Keys)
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
