using static Game.ScenePaletteConfig;

namespace Game;

/// <summary>A zone that belongs to whoever stands in it alone, and counts everybody's seconds.</summary>
public sealed class ZoneControlPoint : ControlPoint
{
    /// <summary>What bots take for the zone.</summary>
    [Authored]
    private Collider _entranceColliderForAI = null!;

    [Authored]
    private Sprite? _iconOverride;

    private double _nextTimeOfCharactersScore;

    /// <summary>Whole seconds that each player has spent here, by player id.</summary>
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
        // Nobody fills a zone: it shows who holds it, even if it was never neutral in between.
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
