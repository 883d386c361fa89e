namespace Game.UI;

/// <summary>Shows the level that was played behind the results.</summary>
internal static class ResultBackground
{
    public static void Show(Image background, int levelId) =>
        UiElements.Show(
            background,
            LevelsConfig.Instance.GetLevel(new LevelId(levelId))?.gameResultBackground
        );
}
