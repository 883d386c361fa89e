namespace Game.UI;

/// <summary>A tab of the match result. Changes to the account don't affect it.</summary>
public abstract class GameResultTab : LegacyViewTab
{
    public abstract void SetData(Meta.MatchDoneEvent data);

    public override void UpdateTab() { }
}
