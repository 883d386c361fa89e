namespace Game.UI2;

/// <summary>
/// A medal was won or raised. Every badge shows that at one opening of its screen, unless the player has looked at his
/// medals before.
/// </summary>
public sealed class MedalAlertAction : AlertAction
{
    /// <summary>The number of the last change, and of the last one that the player knows about.</summary>
    private static int _lastChange,
        _knownChange;

    /// <summary>The last change that this badge has shown.</summary>
    private int _shownChange;

    static MedalAlertAction() => App.Resetting += () => _lastChange = _knownChange = 0;

    private bool _shouldShow => _lastChange > Math.Max(_knownChange, _shownChange);

    public override void UpdateNotification()
    {
        UpdateActiveMedalsNotification();
        Toggle(_shouldShow);
        // Before the end of the tutorial a badge stays hidden, and the change waits.
        if (Object.IsActive)
            _shownChange = _lastChange;
    }

    /// <summary>Medals can also be won without a match.</summary>
    private static void UpdateActiveMedalsNotification()
    {
        Account account = Account.Instance;
        List<Account.Medal> now = account.GetCurrentActiveMedals();
        if (now.Count == 0 && account.GetDampMedals().Count == 0)
            HideNotification();
        if (account.GetDampMedals().Count == now.Count)
            return;
        account.SaveDampMedals(now);
        _lastChange++;
    }

    /// <summary>After a match.</summary>
    public static void UpdateNotification(Meta.Account previousAccount, Meta.Account currentAccount)
    {
        HideNotification();
        bool hasChanged = currentAccount.medals.Any(medal =>
            Array.Find(previousAccount.medals, before => before.id == medal.id) is not { } before
            || before.is_unlocked != medal.is_unlocked
            || before.grade != medal.grade
        );
        if (hasChanged)
            _lastChange++;
    }

    public static void HideNotification() => _knownChange = _lastChange;
}
