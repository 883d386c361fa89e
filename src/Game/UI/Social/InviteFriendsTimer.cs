/// <summary>A countdown in seconds that hides its object at the end.</summary>
public sealed class InviteFriendsTimer : Component
{
    [Authored]
    private int _seconds;

    [Authored]
    private Text _timeText = null!;

    /// <summary>
    /// Starts again from the full time whenever the object is shown.
    /// </summary>
    protected override void OnEnabled() => Run(InviteTime(_seconds));

    private IEnumerator<Wait> InviteTime(int seconds)
    {
        // With 65 seconds the text runs from 1:05 to 0:00, and the object is hidden without
        // another wait.
        for (int left = seconds; ; left--)
        {
            _timeText.Value = $"{left / 60}:{left % 60:00}";
            if (left <= 0)
                break;
            yield return Wait.Seconds(1);
        }
        Object.IsActive = false;
    }
}
