/*
 * Repaints a domination point each frame outside the server from its synced state and the viewer's
 * friendly team. Glow and letter show whether the holder is friendly, while the area shows the
 * progress between both sides.
 */
using KNet;
using static Game.PointPainter;

namespace Game;

/// <summary>Shows a domination point.</summary>
public sealed class DominationPointVisualLogic : FastBehaviour
{
    [Authored]
    private DominationPoint _dominationPoint = null!;

    [Authored]
    private Model? _areaRenderer;

    [Authored]
    private Color _allyAreaColor,
        _enemyAreaColor;

    [Authored]
    private Model? _charRenderer;

    [Authored]
    private Color _allyCharColor,
        _enemyCharColor;

    [Authored]
    private Model? _glowRenderer;

    [Authored]
    private Color _allyGlowColor,
        _enemyGlowColor;

    protected override void OnWake()
    {
        base.OnWake();
        if (!NetworkEnviroment.IsServer)
            AddEvent(EventType.OnUpdate);
    }

    protected internal override void OnUpdateEvent()
    {
        ref DominationPoint.SyncDominationData data = ref _dominationPoint.syncDominationData;
        bool isDefended = data.state == DominationPoint.State.CapturedByDefenders,
            isOurs = _dominationPoint.IsCapturedByAllies(
                SpectatorManager.GetFriendlyTeam(BattleManager.Instance.OrNull()?.LocalCharacter)
            );
        Enable(_areaRenderer, true);
        Show(_glowRenderer, true);
        // The progress is mirrored when the defenders do not hold the point: 0.3 fills 0.3 of the
        // area under them and 0.7 otherwise.
        Fill(_areaRenderer, isDefended ? data.captureProgress : 1 - data.captureProgress);
        // When the point changes hands and both flags flip, this result stays the same. The area's
        // two colours thus stay with their sides and only the fill moves.
        bool isAllyFirst = isOurs == isDefended;
        PaintArea(
            _areaRenderer,
            isAllyFirst ? _allyAreaColor : _enemyAreaColor,
            isAllyFirst ? _enemyAreaColor : _allyAreaColor
        );
        Paint(_glowRenderer, isOurs ? _allyGlowColor : _enemyGlowColor);
        Paint(_charRenderer, isOurs ? _allyCharColor : _enemyCharColor);
    }
}
