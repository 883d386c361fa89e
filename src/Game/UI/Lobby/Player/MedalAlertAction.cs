namespace Game.UI2;

/// <summary>A medal was won or raised.</summary>
public sealed class MedalAlertAction : AlertAction
{
    public static bool _shouldShow { get; set; }

    static MedalAlertAction() => App.Resetting += () => _shouldShow = false;

    public override void UpdateNotification()
    {
        Toggle(_shouldShow);
        Account account = Account.Instance;
        List<Account.Medal> now = account.GetCurrentActiveMedals();
        if (account.GetDampMedals().Count == now.Count)
            return;
        account.SaveDampMedals(now);
        _shouldShow = true;
        Toggle(true);
    }

    /// <summary>After a match.</summary>
    public static void UpdateNotification(Meta.Account previousAccount, Meta.Account currentAccount) =>
        _shouldShow = currentAccount.medals.Any(medal =>
            Array.Find(previousAccount.medals, before => before.id == medal.id) is not { } before
            || before.is_unlocked != medal.is_unlocked
            || before.grade != medal.grade
        );

    public static void HideNotification() => _shouldShow = false;
}
