using Language = Game.TextsManager.Language;

namespace Game;

/// <summary>Applies the server's patches of game data and texts.</summary>
public static partial class DataUpdateManager
{
    public static DataPatch dataPatch { get; } = new();

    public static Dictionary<Language, LocalizationPatch> localizationPatches { get; } =
        Enumerable
            .Range(0, (int)Language.Count)
            .ToDictionary(i => (Language)i, i => new LocalizationPatch((Language)i));
}
