/*
 * Polls the control points and compares each holder with the one remembered from the pass before.
 * A change to a team plays a sound and usually shows a text, worded from the side of the target's
 * team. OnScreenEnable empties the memory, so the next pass only records.
 */
namespace Game.UI.GameScreenComponents;

/// <summary>Lets the player hear and read that a point has changed hands, wherever he is.</summary>
public sealed class PointNews : GameScreenComponent
{
    [Authored]
    private InGameInfo _inGameInfo = null!;

    [Authored]
    private AudioClipPlayer _takenAudioPlayer = null!;

    [Authored]
    private AudioClipPlayer _lostAudioPlayer = null!;

    /// <summary>By the level's order of the points.</summary>
    private readonly List<TeamId> _holders = [];

    /// <summary>What happened while he was away is no news.</summary>
    public override void OnScreenEnable(Character? target) => _holders.Clear();

    public override void UpdateComponent(Character? target, bool immediately)
    {
        // While one of these conditions fails, _holders keeps its old values, so a change in the
        // meantime is reported by the next complete pass.
        if (
            !target.Exists()
            || BattleManager.Instance is not { IsGameStarted: true, IsGameFinished: false } battle
            || !HasPoints(battle.MissionType)
            || KNet.NetworkEnviroment.World.GetComponents<ControlPoint>() is not { } points
        )
            return;
        for (int i = 0; i < points.Count; i++)
        {
            TeamId holder = GetHolder(points[i]);
            // A point seen for the first time is recorded without news; the list grows by one
            // entry per index.
            if (i == _holders.Count)
                _holders.Add(holder);
            else if (holder != _holders[i] && holder != TeamId.NONE)
                Tell(points[i], holder == target.GetTeamId());
            // NONE is stored as well, without news. A point that goes from GANG to NONE and back
            // to GANG is therefore announced again.
            _holders[i] = holder;
        }
    }

    private static bool HasPoints(LevelData.MissionType mode) =>
        mode
            is LevelData.MissionType.Control
                or LevelData.MissionType.Domination
                or LevelData.MissionType.CapturePoints
                or LevelData.MissionType.ZoneControl;

    /// <summary>
    /// Activated already counts as held by GANG, so a later change to CapturedByAttackers is no
    /// news.
    /// </summary>
    private static TeamId GetHolder(ControlPoint point) =>
        point.syncData.state switch
        {
            ControlPoint.State.CapturedByAttackers or ControlPoint.State.Activated => TeamId.GANG,
            ControlPoint.State.CapturedByDefenders => TeamId.SWAT,
            _ => TeamId.NONE,
        };

    private void Tell(ControlPoint point, bool isOurs)
    {
        (isOurs ? _takenAudioPlayer : _lostAudioPlayer).Play(playIfBusy: false);
        // The rules of that mode find their own words.
        if (BattleManager.Instance.MissionType != LevelData.MissionType.CapturePoints)
            _inGameInfo.ShowNews(
                TextsManager.GetTextFormat(
                    isOurs ? "gameinfo_message_point_ours" : "gameinfo_message_point_theirs",
                    point.PointType
                )
            );
    }
}
