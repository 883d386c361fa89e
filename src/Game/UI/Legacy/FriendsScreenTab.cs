namespace Game.UI;

/// <summary>The sections of the legacy friends screen.</summary>
public sealed class FriendsScreenTab : AbstractScreenTab
{
    public enum FriendsScreenToggleTypes
    {
        Friends,
        Squad,
        SearchPlayers,
        Requests,
    }

    public struct FriendsScreenToggle
    {
        public FriendsScreenToggleTypes toggleType;
        public Toggle toggle;
        public FadeGroup? headerGroup;
        public FadeGroup? alert;
    }

    [Authored]
    private FriendsScreenToggle[] _toggles = [];

    public override bool HasNewData => false;

    public override void MandatoryInit()
    {
        base.MandatoryInit();
        foreach (FriendsScreenToggle section in _toggles)
            section.toggle.Changed.Add(_ => Logger.Log($"{section.toggleType}"));
    }

    protected override object?[] GetItemsData() => [null];

    protected override object?[]? GetActiveItemData(object? item) => [null];
}
