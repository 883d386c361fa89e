namespace Game;

/// <summary>One battle, from the load of its scene to its result.</summary>
public partial class BattleManager : Singleton<BattleManager>
{
    /// <summary>The avatar that this device plays.</summary>
    [Pending("set by the battle")]
    public Character? LocalCharacter => null;
}
