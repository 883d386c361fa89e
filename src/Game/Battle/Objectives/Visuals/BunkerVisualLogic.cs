/*
 * Repaints the roof each frame outside the server, so a change of the bunker's or the viewer's
 * team shows without any event.
 */
using KNet;

namespace Game;

/// <summary>Colours a bunker's roof as friendly or hostile.</summary>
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
        // With no battle or local character yet, null is passed on and the spectator manager
        // chooses the team.
        TeamId friendly = SpectatorManager.GetFriendlyTeam(BattleManager.Instance.OrNull()?.LocalCharacter);
        ScenePaletteConfig.ColorData colors = ScenePaletteConfig.Instance.GetMainColorSet().DefaultColors;
        PointPainter.Paint(_roof, colors.GetEnemyOrAllyColor(friendly == _bunker.Team));
    }
}
