using Game;

/// <summary>A button that explains to offline players why the account can't be changed.</summary>
public sealed class ConnectToAccountMessage : Component
{
    [Authored]
    private Button? thisButton;

    protected override void OnWake() => thisButton.OrNull()?.Clicked.Add(Check);

    private static void Check()
    {
        if (LaunchParams.Offline)
            UIManager.Instance.ShowConnectToChangeAccountMessage();
    }
}
