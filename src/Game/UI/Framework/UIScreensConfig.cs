using Game.UI2;

namespace Game;

/// <summary>The prefabs of all screens.</summary>
public sealed class UIScreensConfig : ConfigSingleton<UIScreensConfig>
{
    /// <summary>Maps a name that the server uses to a screen.</summary>
    public sealed class ScreenData : ItemWithId<ScreenNameIdEnum, ScreenNameId>
    {
        public UIScreens uiScreen;
    }

    private readonly ItemCache<ScreenData> _screenDataCache = new();
    private readonly NameBasedCache<ScreenData> _nameBasedCache = new();

    /// <summary>Prefabs of the screens, instantiated when the UI starts.</summary>
    public AbstractScreen2?[] ScreenTemplates = [];

    public ScreenData[] screenNames = [];

    public ScreenData? GetScreenData(ScreenNameId id) => _screenDataCache.GetObject(screenNames, id.GetId());

    public ScreenData? GetScreenByStringId(string? stringId)
    {
        ScreenData? found = _nameBasedCache.GetByStringId(screenNames, stringId, out bool isEmpty);
        if (found == null && !isEmpty)
            Logger.LogError("No UI screen found by string value: " + stringId);
        return found;
    }
}
