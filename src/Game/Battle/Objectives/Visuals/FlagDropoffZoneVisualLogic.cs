/*
 * Colours a flag base for the local player in each frame outside the server. Area and letter are
 * repainted only when that player's team changes; the glow is animated while the zone asks for it
 * and painted once more when it ends.
 */
using KNet;
using static Game.PointPainter;

namespace Game;

/// <summary>Shows a flag base, which pulses while a flag is being carried there.</summary>
public sealed class FlagDropoffZoneVisualLogic : Component
{
    [Authored]
    private FlagDropoffZone _flagDropoffZone = null!;

    [Authored]
    private Model? _areaRenderer;

    [Authored]
    private Model? _charRenderer;

    [Authored]
    private Model? _glowRenderer;

    /// <summary>
    /// Any team other than NONE counts as new at first, which triggers the first painting.
    /// </summary>
    private TeamId _localPlayerTeamIdCache = TeamId.NONE;
    private bool _localPlayerShouldGlowCache;

    protected override void OnFrame()
    {
        if (NetworkEnviroment.IsServer)
            return;
        Character? local = BattleManager.Instance.OrNull()?.LocalCharacter;
        FlagDropoffZone.SyncData zone = _flagDropoffZone.syncData;
        ScenePaletteConfig palette = ScenePaletteConfig.Instance;
        // Without a local character both are false, so area and letter keep their colours.
        bool isOurs = local != null && zone.team == local.GetTeamId(),
            isNew = local != null && local.GetTeamId() != _localPlayerTeamIdCache;
        if (isNew)
        {
            _localPlayerTeamIdCache = local!.GetTeamId();
            Color area = palette.CtfPointColors.GetEnemyOrAllyColor(isOurs);
            PaintArea(_areaRenderer, area, area);
            Paint(_charRenderer, palette.CtfPointCharColors.GetEnemyOrAllyColor(isOurs));
        }
        // The cached value lets the first frame after a glow through, so that the resting colour
        // replaces the last animated one.
        if (!isNew && !zone.shouldGlow && zone.shouldGlow == _localPlayerShouldGlowCache)
            return;
        _localPlayerShouldGlowCache = zone.shouldGlow;
        Paint(_glowRenderer, palette.CtfPointGlow.GetAnimatedGlow(isOurs, !zone.shouldGlow, zone.shouldGlow));
    }
}
