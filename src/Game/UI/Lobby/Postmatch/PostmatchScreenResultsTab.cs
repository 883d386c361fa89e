using Game.Meta;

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
        ShowScores(result, own);
        _players = [.. result.players.OrderBy(player => player.team != own)];
        for (int i = 0; i < _results.Count; i++)
        {
            _results[i].Object.IsActive = i < _players.Count;
            if (i < _players.Count)
                _results[i].SetData(_players[i], _players[i].team == own);
        }
    }

    private void ShowScores(MatchDoneEvent result, TeamId own)
    {
        bool counts =
            BattleManager.LastMissionType
            is not (LevelData.MissionType.CapturePoints or LevelData.MissionType.Control);
        int gang = result.gangScore,
            swat = result.swatScore;
        _teamScores[0].Value = counts ? (own == TeamId.GANG ? gang : swat).ToString() : "";
        _teamScores[1].Value = counts ? (own == TeamId.GANG ? swat : gang).ToString() : "";
    }
}
