using static FriendsToggleSelector;

namespace Game.UI2;

/// <summary>A free slot of the squad, with a button to invite a friend.</summary>
public sealed class FriendsSquadPlace : Component
{
    [Authored]
    private Button _inviteSquadButton = null!;

    protected override void OnWake() =>
        _inviteSquadButton.Clicked.Add(() => Open(ToggleFriendsButtonName.FriendsButton));
}
