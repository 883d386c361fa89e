namespace Game.UI;

/// <summary>Shows the age rating label of the board that is responsible for the device's language.</summary>
public sealed class GRBLabelsController : Component
{
    public sealed class GRBLabel
    {
        public TextsManager.Language language;
        public Image image = null!;
    }

    [Authored]
    private GRBLabel[] grbLabels = [];

    protected override void OnStart()
    {
        if (LaunchParams.Server)
            return;
        TextsManager.Language language = TextsManager.GetDefaultLanguage();
        foreach (GRBLabel label in grbLabels)
            label.image.IsEnabled = label.language == language;
    }
}
