namespace Game.UI;

/// <summary>A tab of the result: only what the match says.</summary>
public abstract class GameResultTab : LegacyViewTab
{
    public abstract void SetData(Meta.MatchDoneEvent data);

    public override void UpdateTab() { }
}
