namespace Game.UI;

/// <summary>Shows the mark of the rating board that belongs to the device's language.</summary>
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
