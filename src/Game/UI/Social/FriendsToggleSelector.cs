/// <summary>Notifies tabs and cards which tab of the friends screen is open.</summary>
public sealed class FriendsToggleSelector : Component
{
    /// <summary>
    /// FriendsScreen calculates these values from its tab numbers, so none has to stay 0 and the
    /// order has to match.
    /// </summary>
    public enum ToggleFriendsButtonName
    {
        none,
        FriendsButton,
        SquadButton,
        ChatButton,
        RequestsButton,
    }

    /// <summary>
    /// Lets the static methods reach the toggles without a reference to the selector. If several
    /// are enabled, the result of the last subscriber counts.
    /// </summary>
    public static event Func<ToggleFriendsButtonName, Toggle?>? GetFuncFrienfsToggle;

    [Authored]
    private Toggle FriendsButton = null!;

    [Authored]
    private Toggle SquadButton = null!;

    [Authored]
    private Toggle ChatButton = null!;

    [Authored]
    private Toggle RequestsButton = null!;

    /// <summary>
    /// While no selector is enabled, IsOn returns false and Open does nothing. Tabs that check IsOn
    /// therefore don't load anything then.
    /// </summary>
    protected override void OnEnabled() => GetFuncFrienfsToggle += GetToggleStatus;

    protected override void OnDisabled() => GetFuncFrienfsToggle -= GetToggleStatus;

    /// <summary>
    /// Returns null for none and for undefined values, which callers treat as a toggle that is off.
    /// </summary>
    public Toggle? GetToggleStatus(ToggleFriendsButtonName name) =>
        name switch
        {
            ToggleFriendsButtonName.FriendsButton => FriendsButton,
            ToggleFriendsButtonName.SquadButton => SquadButton,
            ToggleFriendsButtonName.ChatButton => ChatButton,
            ToggleFriendsButtonName.RequestsButton => RequestsButton,
            _ => null,
        };

    public static bool IsOn(ToggleFriendsButtonName name) =>
        GetFuncFrienfsToggle?.Invoke(name) is { IsOn: true };

    /// <summary>Opens the tab that belongs to the toggle.</summary>
    public static void Open(ToggleFriendsButtonName name)
    {
        if (GetFuncFrienfsToggle?.Invoke(name) is { } toggle)
            toggle.IsOn = true;
    }
}
