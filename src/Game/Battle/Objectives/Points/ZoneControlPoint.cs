using static Game.ScenePaletteConfig;

namespace Game;

/// <summary>A zone that belongs to the only team inside, and records the time that each player spends in it.</summary>
public sealed class ZoneControlPoint : ControlPoint
{
    /// <summary>The collider that bots use as the zone.</summary>
    [Authored]
    private Collider _entranceColliderForAI = null!;

    [Authored]
    private Sprite? _iconOverride;

    private double _nextTimeOfCharactersScore;

    /// <summary>Full seconds that each player has spent here, by player id.</summary>
    public Dictionary<string, int> TimeSpentOnPoints { get; } = [];

    public override Sprite? GetControlPointIconOverride() => _iconOverride;

    public override Bounds GetEntranceColliderBounds() => _entranceColliderForAI.Bounds;

    public override void GetSceneColors(
        ScenePaletteColorSet set,
        out Color background,
        out Color fill,
        out Color glow,
        out Color letter
    )
    {
        base.GetSceneColors(set, out _, out fill, out _, out letter);
        // Zones have no capture progress: the fill shows the owner, even if the zone was never neutral in between.
        if (syncData.state != State.Neutral)
            fill = ScenePaletteConfig.Instance.GetColorSet(set).DefaultColors.GetEnemyOrAllyColor(IsOurs);
        background = glow = fill;
    }

    public override void UpdateState()
    {
        UpdateHidden();
        if (Clock.Real >= _nextTimeOfCharactersScore)
        {
            _nextTimeOfCharactersScore = Clock.Real + 1;
            PayCharacters();
        }
        State state = GetNewState();
        if (state != syncData.state)
            (syncData.prevState, syncData.state) = (syncData.state, state);
    }

    private void PayCharacters()
    {
        if (!Entrance.Exists())
            return;
        foreach (Character character in Entrance.Characters)
        {
            if (!character.Exists() || character.IsDead || character.Player is not { } player)
                continue;
            TimeSpentOnPoints[player.id] = TimeSpentOnPoints.GetValueOrDefault(player.id) + 1;
            player.CurrentStats.ZoneControlPointCaptureTime++;
            player.patchState.AddTimeOnZoneControlPoint(1);
        }
    }

    public State GetNewState() =>
        AttackersInside > 0 == DefendersInside > 0 ? State.Neutral
        : AttackersInside > 0 ? State.CapturedByAttackers
        : State.CapturedByDefenders;
}
