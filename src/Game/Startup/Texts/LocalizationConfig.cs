namespace Game;

/// <summary>Maps texts that arrive as plain text to their text keys.</summary>
public sealed class LocalizationConfig : ConfigSingleton<LocalizationConfig>
{
    public sealed class Pair
    {
        public string Text = "";
        public string Key = "";
    }

    [Authored]
    private List<Pair> _localizationData = [];

    public string GetLocalizationKey(string text) =>
        _localizationData.Find(pair => pair.Text == text)?.Key ?? text;
}
