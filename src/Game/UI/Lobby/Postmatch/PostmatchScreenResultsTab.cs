/*
 * Fills the results table from the latest match result. UpdateTabData first tells the owning
 * screen whether there is anything to show, then sets the victory or defeat sign, the team scores
 * and one row per player. Whether the mode counts scores decides if the score plates appear and if
 * the points column can appear.
 */
using Game.Meta;
using Game.UI.GameScreenComponents;

namespace Game.UI2;

/// <summary>The results of all players, starting with the local player's team.</summary>
public sealed class PostmatchScreenResultsTab : UiTab
{
    [Authored]
    private List<PostmatchResult> _results = [];

    /// <summary>Victory, then defeat.</summary>
    [Authored]
    private SceneObject[] _matchStatus = [];

    /// <summary>The score of the local player's team, then of the other team.</summary>
    [Authored]
    private Text[] _teamScores = [];

    /// <summary>Hidden in modes without team scores.</summary>
    [Authored]
    private SceneObject _scorePlates = null!;

    /// <summary>Header of the score column.</summary>
    [Authored]
    private SceneObject _pointsHeading = null!;

    private List<MatchDoneEvent.Player> _players = [];

    public override void UpdateTabData()
    {
        PostmatchScreen? owner = GetOwnerScreen<PostmatchScreen>();
        MatchDoneEvent? result = PostmatchScreen.MatchData;
        // False for a missing result as well as for an empty player list. The toggle is updated
        // before the early return, so the owner can move to another tab.
        bool isComplete = result is { players.Length: > 0 };
        owner?.EnableToggle(PostmatchScreen.PostmatchScreenTab.ResultsTab, isComplete);
        if (!isComplete)
        {
            Logger.LogError("[PostmatchScreenResultsTab] Match data incomplete");
            return;
        }
        TeamId own = PostmatchScreenLeadersTab.FindPlayer(result!, Account.Instance.PlayerId)?.team
            ?? TeamId.GANG;
        // The outcome is judged by the team of the account stored in the result. If that account
        // isn't among the players, the team stored in the result is used.
        MatchDoneEvent.Player? winner = PostmatchScreenLeadersTab.FindPlayer(
            result!,
            result!.account.playerId
        );
        bool hasWon = (winner?.team ?? result.team) == result.winners;
        for (int i = 0; i < _matchStatus.Length; i++)
            _matchStatus[i].IsActive = i == 0 == hasWon;
        bool hasScores = Score.IsCounted(BattleManager.LastMissionType);
        ShowScores(result, own, hasScores);
        // False sorts before true, so the own team comes first. OrderBy is stable, so within each
        // team the players keep the order of the result.
        _players = [.. result.players.OrderBy(player => player.team != own)];
        // If only kills give points, the score column would repeat the kills.
        bool hasPoints = hasScores && _players.Exists(player => player.score != player.kills);
        _pointsHeading.IsActive = hasPoints;
        for (int i = 0; i < _results.Count; i++)
        {
            // Rows without a player are hidden, and players beyond the last row aren't shown.
            _results[i].Object.IsActive = i < _players.Count;
            if (i < _players.Count)
                _results[i].SetData(_players[i], _players[i].team == own, hasPoints);
        }
    }

    private void ShowScores(MatchDoneEvent result, TeamId own, bool hasScores)
    {
        _scorePlates.IsActive = hasScores;
        int gang = result.gangScore,
            swat = result.swatScore;
        // The own team always comes first. With 7 for GANG and 5 for SWAT, a SWAT player sees 5,
        // then 7.
        _teamScores[0].Value = (own == TeamId.GANG ? gang : swat).ToString();
        _teamScores[1].Value = (own == TeamId.GANG ? swat : gang).ToString();
    }
}
