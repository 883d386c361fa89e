using Language = Game.TextsManager.Language;

namespace Game;

/// <summary>What the server changed in the game's data and texts since the game was shipped.</summary>
public static partial class DataUpdateManager
{
    public static DataPatch dataPatch { get; } = new();

    public static Dictionary<Language, LocalizationPatch> localizationPatches { get; } =
        Enumerable
            .Range(0, (int)Language.Count)
            .ToDictionary(i => (Language)i, i => new LocalizationPatch((Language)i));
}
