namespace Game.UI2;

/// <summary>
/// Shows that a medal was earned or upgraded. Each badge appears once, when its screen opens, unless the player has
/// opened the medals before.
/// </summary>
public sealed class MedalAlertAction : AlertAction
{
    /// <summary>Number of the latest change, and of the latest one that the player has seen.</summary>
    private static int _lastChange,
        _knownChange;

    /// <summary>The latest change that this badge has shown.</summary>
    private int _shownChange;

    static MedalAlertAction() => App.Resetting += () => _lastChange = _knownChange = 0;

    private bool _shouldShow => _lastChange > Math.Max(_knownChange, _shownChange);

    public override void UpdateNotification()
    {
        UpdateActiveMedalsNotification();
        Toggle(_shouldShow);
        // During the tutorial the badge stays hidden, so the change remains pending.
        if (Object.IsActive)
            _shownChange = _lastChange;
    }

    /// <summary>Checks for medals that were earned outside of a match.</summary>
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

    /// <summary>Called after a match.</summary>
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
