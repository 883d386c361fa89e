using KNet;

namespace Game;

/// <summary>Paints a bunker's roof as the viewer's or the enemy's. A spectator sides with SWAT.</summary>
public sealed class BunkerVisualLogic : FastBehaviour
{
    [Authored]
    private Model _roof = null!;

    private BunkerObject _bunker = null!;

    protected override void OnWake()
    {
        base.OnWake();
        _bunker = Object.Get<BunkerObject>()!;
        if (!NetworkEnviroment.IsServer)
            AddEvent(EventType.OnUpdate);
    }

    protected internal override void OnUpdateEvent()
    {
        TeamId viewer = BattleManager.Instance.OrNull()?.LocalCharacter.OrNull()?.GetTeamId() ?? TeamId.SWAT;
        ScenePaletteConfig.ColorData colors = ScenePaletteConfig.Instance.GetMainColorSet().DefaultColors;
        PointPainter.Paint(_roof, colors.GetEnemyOrAllyColor(viewer == _bunker.Team));
    }
}
