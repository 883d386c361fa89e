/*
 * Looks up the text for a game mode or a match notification in arrays that the config holds, then
 * resolves the text id through TextsManager. A notification also yields its display time and
 * warning flag, and its text id depends on the arguments and on whether the event belongs to the
 * local team.
 */
namespace Game;

/// <summary>Texts of the notifications about a match.</summary>
public sealed class UINotificationsConfig : ConfigSingleton<UINotificationsConfig>
{
    public struct GameModeInfo
    {
        public LevelData.MissionType missionType;
        public string gameInfoTextId;
    }

    /// <summary>The description of each game mode.</summary>
    public GameModeInfo[] gameModeInfos = [];

    /// <summary>Seconds.</summary>
    public float defaultNotificationLifetime = 3;
    public GameModeNotification[] gameModeNotifications = [];

    public string GetLocalizedGameModeText(LevelData.MissionType type)
    {
        if (type == LevelData.MissionType.Tutorial)
            return "";
        // FindIndex gives -1 for a missing mode, which a search returning the struct itself could
        // not tell from an empty entry.
        int at = Array.FindIndex(gameModeInfos, i => i.missionType == type);
        return at < 0 ? "No game info for " + type : TextsManager.GetText(gameModeInfos[at].gameInfoTextId);
    }

    /// <returns>An empty text if there is none for the notification.</returns>
    public string GetLocalizedNotificationString(
        EGameModeNotification notify,
        List<string> args,
        TeamId localTeamId,
        TeamId eventTeamId,
        out float durationSec,
        out bool showAsWarning
    )
    {
        (durationSec, showAsWarning) = (defaultNotificationLifetime, false);
        int at = Array.FindIndex(gameModeNotifications, n => n.notificationType == notify);
        if (at < 0)
            return "";
        GameModeNotification found = gameModeNotifications[at];
        showAsWarning = found.showAsWarning;
        // An override below 1 is ignored, so 0 keeps the default lifetime while 5 replaces it.
        if (found.overrideTimeToShowSeconds >= 1)
            durationSec = found.overrideTimeToShowSeconds;
        string key = found.GetId(
            found.shouldIgnoreArgsCount ? 0 : args.Count,
            args.Count > 0 ? args[0] : "",
            localTeamId,
            localTeamId == eventTeamId
        );
        return GetNotificationWithArgs(key, args);
    }

    /// <summary>
    /// An empty id wins over the argument count; with more than MAX_PARAMS arguments the id itself
    /// is returned untranslated.
    /// </summary>
    public static string GetNotificationWithArgs(string loc_id, List<string> args) =>
        args.Count switch
        {
            _ when loc_id == "" => "",
            0 => TextsManager.GetText(loc_id),
            <= GameModeNotificationMessage.MAX_PARAMS => TextsManager.GetTextFormat(loc_id, [.. args]),
            _ => loc_id,
        };
}
