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

    public void ShowVictory(int allyScore, int enemyScore, bool useScores)
    {
        bool isTutorial = BattleManager.IsTutorial;
        _victoryTitle.Size = isTutorial ? _tutorialEndFontSize : _victoryFontSize;
        _victoryTitle.Value = TextsManager.GetText(isTutorial ? "tutorial_ended" : "gamescreen_victory");
        Show(_victoryResult, _victoryMatchScore, allyScore, enemyScore, useScores);
    }

    public void ShowDefeat(int allyScore, int enemyScore, bool useScores)
    {
        _defeatTitle.Value = TextsManager.GetText("gamescreen_defeat");
        Show(_defeatResult, _defeatMatchScore, allyScore, enemyScore, useScores);
    }

    private void Show(SceneObject title, MatchScoreElement score, int ally, int enemy, bool useScores)
    {
        Hide();
        Object.IsActive = title.IsActive = true;
        score.root.IsActive =
            useScores
            && BattleManager.Instance.MissionType
                is not (LevelData.MissionType.Control or LevelData.MissionType.CapturePoints);
        score.ally.Value = ally.ToString();
        score.enemy.Value = enemy.ToString();
    }

    public void Hide()
    {
        StopTasks();
        _victoryResult.IsActive = _defeatResult.IsActive = false;
        _victoryMatchScore.root.IsActive = _defeatMatchScore.root.IsActive = false;
        Object.IsActive = false;
    }
}
