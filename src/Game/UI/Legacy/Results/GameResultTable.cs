namespace Game.UI;

/// <summary>The score table, with the winning team on top.</summary>
public sealed class GameResultTable : Component
{
    public sealed class Table
    {
        /// <summary>Parent of the rows.</summary>
        public UiRect rows = null!;
        public Text title = null!;
        public Image border = null!;

        public void SetColor(Color color) => title.Color = border.Color = color;
    }

    [Authored]
    private Table _winners = new();

    [Authored]
    private Table _loosers = new();

    /// <summary>Header of the score column.</summary>
    [Authored]
    private Text _scoresLabel = null!;

    public Table Winners => _winners;
    public Table Loosers => _loosers;
    public Text ScoresLabel => _scoresLabel;
}
