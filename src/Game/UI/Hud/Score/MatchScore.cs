/*
 * Shows one of two result panels, victory or defeat, with a title and, on request, the final score
 * built from digit meshes. ShowVictory and ShowDefeat activate the component's own object and
 * their panel, then pass the scores to ShowMatchScore, which splits them into digits that Fill
 * spreads over the slots. Neither method switches the other panel off, so Hide has to run between
 * two different results.
 */
namespace Game.UI.GameScreenComponents;

/// <summary>The banner that shows the result of a match.</summary>
public sealed class MatchScore : Component
{
    /// <summary>The scores of both teams, aligned towards the centre.</summary>
    public sealed class MatchScoreElement
    {
        public SceneObject root = null!;

        // From left to right.
        public MeshHolder[] allyDigits = [];
        public MeshHolder[] enemyDigits = [];

        /// <summary>Copies of the own team's digits for the flash effect.</summary>
        public MeshHolder[] effects = [];
    }

    /// <summary>From 0 to 9.</summary>
    [Authored]
    private Mesh[] _digits = [];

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
        Object.IsActive = _victoryResult.IsActive = true;
        if (useScores)
            ShowMatchScore(_victoryMatchScore, allyScore, enemyScore);
    }

    public void ShowDefeat(int allyScore, int enemyScore, bool useScores)
    {
        _defeatTitle.Value = TextsManager.GetText(
            BattleManager.IsTutorial ? "tutorial_restarts" : "gamescreen_defeat"
        );
        Object.IsActive = _defeatResult.IsActive = true;
        if (useScores)
            ShowMatchScore(_defeatMatchScore, allyScore, enemyScore);
    }

    private void ShowMatchScore(MatchScoreElement score, int allyScore, int enemyScore)
    {
        // Without a team score the digits' root stays as Hide left it, inactive.
        if (!Score.IsCounted(BattleManager.Instance.MissionType))
            return;
        int[] ally = IntToArray(allyScore);
        // Empty slots go on the left, so the own score ends next to the centre: 42 in three slots
        // gives a gap of 1 and shows as blank, 4, 2.
        int gap = Math.Max(0, score.allyDigits.Length - ally.Length);
        Fill(score.allyDigits, ally, gap);
        // Uses the gap worked out for allyDigits, so both arrays need the same length for the
        // copies to line up.
        Fill(score.effects, ally, gap);
        Fill(score.enemyDigits, IntToArray(enemyScore), 0);
        score.root.IsActive = true;
    }

    /// <summary>
    /// Negative numbers become 0, so no minus sign gets into the digit conversion and there is at
    /// least one digit; 507 gives 5, 0, 7.
    /// </summary>
    private static int[] IntToArray(int number) => [.. Math.Max(0, number).ToString().Select(c => c - '0')];

    /// <param name="gap">Number of empty slots before the first digit.</param>
    private void Fill(MeshHolder[] slots, int[] digits, int gap)
    {
        // Slots without a digit are set to null, which also clears what an earlier, longer score
        // left there.
        for (int i = 0; i < slots.Length; i++)
            slots[i].Mesh = i >= gap && i - gap < digits.Length ? _digits[digits[i - gap]] : null;
    }

    public void Hide()
    {
        StopTasks();
        _victoryResult.IsActive = _defeatResult.IsActive = false;
        _victoryMatchScore.root.IsActive = _defeatMatchScore.root.IsActive = false;
        Object.IsActive = false;
    }
}
