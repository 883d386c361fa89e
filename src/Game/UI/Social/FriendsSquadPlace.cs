using static FriendsToggleSelector;

namespace Game.UI2;

/// <summary>A free place in the squad, and the way to somebody for it.</summary>
public sealed class FriendsSquadPlace : Component
{
    [Authored]
    private Button _inviteSquadButton = null!;

    protected override void OnWake() =>
        _inviteSquadButton.Clicked.Add(() => Open(ToggleFriendsButtonName.FriendsButton));
}
