namespace Game.UI;

/// <summary>Winners above losers.</summary>
public sealed class GameResultTable : Component
{
    public sealed class Table
    {
        /// <summary>Holds the rows.</summary>
        public UiRect rows = null!;
        public Text title = null!;
        public Image border = null!;

        public void SetColor(Color color) => title.Color = border.Color = color;
    }

    [Authored]
    private Table _winners = new();

    [Authored]
    private Table _loosers = new();

    /// <summary>Above the column of scores.</summary>
    [Authored]
    private Text _scoresLabel = null!;

    public Table Winners => _winners;
    public Table Loosers => _loosers;
    public Text ScoresLabel => _scoresLabel;
}
