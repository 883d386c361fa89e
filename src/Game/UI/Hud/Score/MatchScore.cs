namespace Game.UI.GameScreenComponents;

/// <summary>The banner at the end of a match.</summary>
public sealed class MatchScore : Component
{
    /// <summary>The two numbers stand against the middle.</summary>
    public sealed class MatchScoreElement
    {
        public SceneObject root = null!;
        public Text ally = null!;
        public Text enemy = null!;
    }

    [Authored]
    private SceneObject _victoryResult = null!;

    [Authored]
    private SceneObject _defeatResult = null!;

    [Authored]
    private Text _victoryTitle = null!;

    [Authored]
    private Text _defeatTitle = null!;

    [Authored]
    private MatchScoreElement _victoryMatchScore = new();

    [Authored]
    private MatchScoreElement _defeatMatchScore = new();

    [Authored]
    private int _victoryFontSize = 200;

    [Authored]
    private int _tutorialEndFontSize = 140;

    /// <summary>Of a title that has the scores below it; alone it stands in the middle.</summary>
    [Authored]
    private float _titleHeight;

    public void ShowVictory(int allyScore, int enemyScore, bool useScores)
    {
        bool isTutorial = BattleManager.IsTutorial;
        _victoryTitle.Size = isTutorial ? _tutorialEndFontSize : _victoryFontSize;
        _victoryTitle.Value = TextsManager.GetText(isTutorial ? "tutorial_ended" : "gamescreen_victory");
        Show(_victoryResult, _victoryTitle, useScores && ShowMatchScore(true, allyScore, enemyScore));
    }

    public void ShowDefeat(int allyScore, int enemyScore, bool useScores)
    {
        _defeatTitle.Value = TextsManager.GetText("gamescreen_defeat");
        Show(_defeatResult, _defeatTitle, useScores && ShowMatchScore(false, allyScore, enemyScore));
    }

    private void Show(SceneObject result, Text title, bool hasScores)
    {
        title.Rect.Y = hasScores ? _titleHeight : 0;
        Object.IsActive = result.IsActive = true;
    }

    /// <returns>False in a mode that counts no points.</returns>
    private bool ShowMatchScore(bool victory, int allyScore, int enemyScore)
    {
        MatchScoreElement score = victory ? _victoryMatchScore : _defeatMatchScore;
        score.ally.Value = allyScore.ToString();
        score.enemy.Value = enemyScore.ToString();
        return score.root.IsActive = Score.IsCounted(BattleManager.Instance.MissionType);
    }

    public void Hide()
    {
        StopTasks();
        _victoryResult.IsActive = _defeatResult.IsActive = false;
        _victoryMatchScore.root.IsActive = _defeatMatchScore.root.IsActive = false;
        Object.IsActive = false;
    }
}
