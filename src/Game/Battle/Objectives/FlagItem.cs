namespace Game;

/// <summary>A flag, which one team may carry.</summary>
public sealed class FlagItem : PickableItem
{
    [Authored]
    private TeamId _teamRestriction = TeamId.NONE;

    public TeamId TeamRestriction => _teamRestriction;

    [Pending("back to its place")]
    public void Return(Character? returning) { }
}
