namespace Game.UI;

/// <summary>Settings of this device: options by category, sensitivity and the layout of the controls.</summary>
public sealed class OptionsScreen : AbstractScreen
{
    [Authored]
    private Button? _creditsButton;

    public override void MandatoryInit()
    {
        base.MandatoryInit();
        _creditsButton.OrNull()?.Clicked.Add(UIManager.Instance.ActivateCreditsScreen);
    }
}
