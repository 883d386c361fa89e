namespace Game;

/// <summary>A point as a badge sees it from one player's side.</summary>
public enum PatchControlPointState
{
    Any,
    Neutral,
    CapturedByEnemy,
    CapturedByAllies,
    IsCapturingByEnemies,
    IsCapturingByAllies,
}
