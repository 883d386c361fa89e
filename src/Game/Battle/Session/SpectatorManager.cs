using Game.Meta;
using Game.UI2;

namespace Game;

/// <summary>Lets a player watch a running match, which is found by a code.</summary>
public static class SpectatorManager
{
    private const int LongestSecret = 13;

    /// <summary>The last code entered, which is the default for the next time.</summary>
    private static string _secret = "";

    static SpectatorManager() => App.Resetting += () => _secret = "";

    /// <summary>Identifies the owner of the dialog that is shown during the search.</summary>
    private static readonly object SearchPrompt = new();

    /// <summary>The team displayed as friendly: the viewer's own, or SWAT for a spectator.</summary>
    public static TeamId GetFriendlyTeam(Character? viewer) =>
        LocalSettings.Instance.IsSpectator ? TeamId.SWAT : viewer.OrNull()?.GetTeamId() ?? TeamId.NONE;

    /// <summary>Opens a dialog that asks for the code.</summary>
    public static void EnterSpectatorMode() =>
        UIManager.Instance.ShowEnterMessageDialog(
            "dialog_message_enter_matchmaking_string",
            Search,
            defaultText: _secret,
            charsLimit: LongestSecret
        );

    private static void Search(string secret)
    {
        _secret = secret;
        if (secret == "")
        {
            UIManager.Instance.ShowEmptyInputFieldMessage();
            return;
        }
        DialogMessageScreen.ShowOkPrompt(
            "dialog_searching_match_to_spectate",
            "",
            "game_cancel",
            onOk: Reset,
            owner: SearchPrompt
        );
        LocalSettings.Instance.IsSpectator = true;
        ServerConnection server = ServerConnection.Instance;
        server.OnEvent -= HandleSpectatorMatchReadyEvent;
        server.OnEvent += HandleSpectatorMatchReadyEvent;
        server.Send(
            new SpectateMatchRequest { secret = secret },
            answer =>
            {
                if (answer.state == SpectateMatchRequest.State.MatchFound)
                    StartSpectating(answer.matchInfo, answer.matchSession);
                else if (answer.state == SpectateMatchRequest.State.TooManySpectators)
                    HandleFailure();
            },
            HandleFailure
        );
    }

    /// <summary>Called when the requested match has started.</summary>
    public static void HandleSpectatorMatchReadyEvent(AbstractEvent item)
    {
        if (item is SpectatorMatchReadyEvent ready && ready.secret == _secret)
            StartSpectating(ready.matchInfo, ready.matchSession);
    }

    public static void StartSpectating(MatchInfo matchInfo, MatchSession matchSession)
    {
        DialogMessageScreen.EndPrompt(SearchPrompt);
        ClientManager.Instance.EnterOnlineMatchAsSpectator(matchInfo, matchSession);
    }

    public static void HandleFailure()
    {
        UIManager.Instance.ShowErrorDuringPerformOperationMessage();
        Reset();
    }

    /// <summary>Leaves spectator mode.</summary>
    public static void Reset()
    {
        if (ServerConnection.Instance.Exists())
            ServerConnection.Instance.OnEvent -= HandleSpectatorMatchReadyEvent;
        ClientManager.Instance.LeaveMatch(true);
    }
}
