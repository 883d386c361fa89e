namespace Game;

/// <summary>A point's state relative to one player's team, for the conditions of badges.</summary>
public enum PatchControlPointState
{
    Any,
    Neutral,
    CapturedByEnemy,
    CapturedByAllies,
    IsCapturingByEnemies,
    IsCapturingByAllies,
}
