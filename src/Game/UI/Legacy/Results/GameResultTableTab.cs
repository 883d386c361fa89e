using Game.Meta;
using MissionType = Game.LevelData.MissionType;
using Row = Game.UI.GameResultTableElement.GameResultTableElementData;

namespace Game.UI;

/// <summary>Lists all players of the match.</summary>
public sealed class GameResultTableTab : GameResultTab
{
    private const int MaxRows = 10;

    /// <summary>Marks the player who carried the most money.</summary>
    [Authored]
    private Sprite? _bagSprite;

    [Authored]
    private UiRect _tablesRoot = null!;

    [Authored]
    private GameResultTable _tableTemplate = null!;

    [Authored]
    private GameResultTableElement _rowTemplate = null!;

    [Authored]
    private Color _localColor = Color.White;

    [Authored]
    private Color _enemyColor = Color.White;

    private GameResultTable? _table;

    public override void SetData(MatchDoneEvent data)
    {
        _table.OrNull()?.Object.DestroyNow();
        GameResultTable table = _table = _tableTemplate.Clone(_tablesRoot.Object);
        table.Object.IsActive = true;
        MissionType mission = LevelsConfig.Instance.GetLevel(new LevelId(data.levelId))?.missionType
            ?? default;
        TeamId own = Array.Find(data.players, player => player.playerId == data.account.playerId)?.team
            ?? TeamId.GANG;
        bool hasWon = own == data.winners;
        table.ScoresLabel.IsEnabled =
            mission is not (0 or MissionType.CapturePoints or MissionType.Assault or MissionType.Control);
        table.Winners.SetColor(hasWon ? _localColor : _enemyColor);
        table.Loosers.SetColor(hasWon ? _enemyColor : _localColor);
        List<Row> rows = GetRows(data, mission, _bagSprite);
        bool isGangFirst = data.winners == TeamId.GANG;
        table.Winners.title.Value = GetTitle(
            "gameresults_winners",
            rows.Where(row => row.isWinner),
            mission,
            isGangFirst ? data.gangScore : data.swatScore
        );
        table.Loosers.title.Value = GetTitle(
            "gameresults_loosers",
            rows.Where(row => !row.isWinner),
            mission,
            isGangFirst ? data.swatScore : data.gangScore
        );
        foreach (Row row in rows.Take(MaxRows))
        {
            GameResultTable.Table team = row.isWinner ? table.Winners : table.Loosers;
            GameResultTableElement view = _rowTemplate.Clone(team.rows.Object);
            view.Object.IsActive = true;
            view.SetData(row);
        }
    }

    private static string GetTitle(string key, IEnumerable<Row> team, MissionType mission, int score)
    {
        int rating = (int)team.Select(row => row.rating).DefaultIfEmpty().Average();
        return TextsManager.GetText(key)
            + (mission == MissionType.Deathmatch ? $": {score}" : "")
            + $"\n<color={UIConfig.Instance.WhiteColorHex}>"
            + $"{TextsManager.GetText("gameinfoscreen_team_average_rating")} {rating}</color>";
    }

    /// <summary>Sorted by team, winners first, then by score.</summary>
    internal static List<Row> GetRows(MatchDoneEvent data, MissionType mission, Sprite? bag)
    {
        int mostMoney = data
            .players.Where(player => player.team == data.winners)
            .Select(player => player.moneyCaseScore)
            .DefaultIfEmpty()
            .Max();
        return
        [
            .. data
                .players.Select(player => new Row
                {
                    experience = player.experience,
                    rating = player.rating,
                    avatarId = new(player.avatarId),
                    countryCode = player.countryCode,
                    name = ClansConfig.FormatName(player.name, player.tag, player.tagColor),
                    itemsSprites =
                        bag != null
                        && mostMoney != 0
                        && player.team == data.winners
                        && player.moneyCaseScore == mostMoney
                            ? [bag]
                            : [],
                    kills = player.kills,
                    deaths = player.deaths,
                    assists = player.assists,
                    scores = player.score,
                    isWinner = player.team == data.winners,
                    isLocal = player.playerId == data.account.playerId,
                    playerId = player.playerId,
                    missionType = mission,
                })
                .OrderByDescending(row => row.isWinner)
                .ThenByDescending(row => row.scores)
                .ThenByDescending(row => row.kills)
                .ThenBy(row => row.deaths)
                .ThenByDescending(row => row.assists),
        ];
    }
}
