using Game.UI2;

namespace Game.UI;

/// <summary>Results stand before the level they come from.</summary>
internal static class ResultBackground
{
    public static void Show(Image background, int levelId) =>
        Part.Show(background, LevelsConfig.Instance.GetLevel(new LevelId(levelId))?.gameResultBackground);
}
