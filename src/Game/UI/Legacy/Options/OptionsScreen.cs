namespace Game.UI;

/// <summary>What can be set on this device: categories with their switches, sensitivity and the places of the buttons.</summary>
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
