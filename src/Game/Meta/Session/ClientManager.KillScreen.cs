using Game.Meta;

namespace Game;

// What is shown of whoever beat the player.
public sealed partial class ClientManager
{
    public sealed class PlayerKillScreenData
    {
        public readonly record struct MedalInfo(MedalId medal, MedalGradeId medalGrade);

        public readonly List<MedalInfo> medals = [];

        public void AddMedal(int medal, int grade)
        {
            if (medal != 0)
                medals.Add(new(new(medal), new(grade)));
        }
    }

    private readonly Dictionary<string, PlayerKillScreenData> _killScreenData = [];

    private void ApplyMatchInfo(MatchInfo match)
    {
        _killScreenData.Clear();
        foreach (MatchInfo.Player player in match.players)
        {
            if (player.isBot)
                continue;
            PlayerKillScreenData data = GetPlayerKillScreenData(player.playerId);
            data.AddMedal(player.demoMedal1, player.demoMedalGrade1);
            data.AddMedal(player.demoMedal2, player.demoMedalGrade2);
            data.AddMedal(player.demoMedal3, player.demoMedalGrade3);
        }
    }

    /// <summary>Never missing.</summary>
    public PlayerKillScreenData GetPlayerKillScreenData(string playerId) =>
        _killScreenData.TryGetValue(playerId, out PlayerKillScreenData? known)
            ? known
            : _killScreenData[playerId] = new();
}
