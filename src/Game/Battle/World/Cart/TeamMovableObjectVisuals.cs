/*
 * Each frame compares the pushing team and the presence of a local player with the values last
 * shown, and touches the arrows only if one has changed. At most one arrow is active, and its
 * colour tells whether the local player belongs to the pushing team.
 */
namespace Game;

/// <summary>Arrows that show where the cart is going and who pushes it.</summary>
public sealed class TeamMovableObjectVisuals : Component
{
    [Authored]
    private SceneObject _forwardArrow = null!;

    [Authored]
    private SceneObject _backwardArrow = null!;

    [Authored]
    private bool _flipArrowsDirection;

    private TeamMovableObject _movable = null!;
    /// <summary>
    /// Null until the first frame, so it differs from any team and the arrows are set once even if
    /// the cart stands still.
    /// </summary>
    private TeamId? _cachedTeamId;
    private bool _hadLocal;

    protected override void OnWake() => _movable = Object.Get<TeamMovableObject>()!;

    protected override void OnFrame()
    {
        TeamId team = _movable.syncData.movingToTeamBase;
        Character? local = BattleManager.Instance.OrNull()?.LocalCharacter;
        // Also updates when the local player joins later.
        if (team == _cachedTeamId && local != null == _hadLocal)
            return;
        (_cachedTeamId, _hadLocal) = (team, local != null);
        bool isSeen = team != TeamId.NONE && local != null;
        // If GANG is the forward team and pushes, the forward arrow shows. When flipped, the
        // reference is SWAT, so the same push shows the backward arrow.
        TeamId reference = _flipArrowsDirection
            ? _movable.GetBackwardDirectionTeam()
            : _movable.GetForwardDirectionTeam();
        _forwardArrow.IsActive = isSeen && team == reference;
        _backwardArrow.IsActive = isSeen && team != reference;
        if (!isSeen)
            return;
        // A local player is certain here, since isSeen requires one.
        Color color = ScenePaletteConfig.Instance.CartArrowColors.GetEnemyOrAllyColor(
            local!.GetTeamId() == team
        );
        Model arrow = (team == reference ? _forwardArrow : _backwardArrow).GetBelow<Model>(true)!;
        foreach (Material material in arrow.Materials)
            material.Color = color;
    }
}
