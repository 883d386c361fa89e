using Game.Meta;
using Game.UI.GameScreenComponents;

namespace Game.UI2;

/// <summary>All players of the match, the own side first.</summary>
public sealed class PostmatchScreenResultsTab : UiTab
{
    [Authored]
    private List<PostmatchResult> _results = [];

    /// <summary>Won, lost.</summary>
    [Authored]
    private SceneObject[] _matchStatus = [];

    /// <summary>Of the own side and of the other.</summary>
    [Authored]
    private Text[] _teamScores = [];

    /// <summary>Hidden in modes where teams have no score.</summary>
    [Authored]
    private SceneObject _scorePlates = null!;

    /// <summary>The heading of the players' points.</summary>
    [Authored]
    private SceneObject _pointsHeading = null!;

    private List<MatchDoneEvent.Player> _players = [];

    public override void UpdateTabData()
    {
        PostmatchScreen? owner = GetOwnerScreen<PostmatchScreen>();
        MatchDoneEvent? result = PostmatchScreen.MatchData;
        bool isComplete = result is { players.Length: > 0 };
        owner?.EnableToggle(PostmatchScreen.PostmatchScreenTab.ResultsTab, isComplete);
        if (!isComplete)
        {
            Logger.LogError("[PostmatchScreenResultsTab] Match data incomplete");
            return;
        }
        TeamId own = PostmatchScreenLeadersTab.FindPlayer(result!, Account.Instance.PlayerId)?.team
            ?? TeamId.GANG;
        MatchDoneEvent.Player? winner = PostmatchScreenLeadersTab.FindPlayer(
            result!,
            result!.account.playerId
        );
        bool hasWon = (winner?.team ?? result.team) == result.winners;
        for (int i = 0; i < _matchStatus.Length; i++)
            _matchStatus[i].IsActive = i == 0 == hasWon;
        bool hasScores = Score.IsCounted(BattleManager.LastMissionType);
        ShowScores(result, own, hasScores);
        _players = [.. result.players.OrderBy(player => player.team != own)];
        // Where only kills score, points would repeat the column of kills.
        bool hasPoints = hasScores && _players.Exists(player => player.score != player.kills);
        _pointsHeading.IsActive = hasPoints;
        for (int i = 0; i < _results.Count; i++)
        {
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
        _teamScores[0].Value = (own == TeamId.GANG ? gang : swat).ToString();
        _teamScores[1].Value = (own == TeamId.GANG ? swat : gang).ToString();
    }
}
