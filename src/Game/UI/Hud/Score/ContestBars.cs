namespace Game.UI.GameScreenComponents;

/// <summary>
/// How the teams stand in modes that count no points: what their bunkers have left, or how much of its way they have
/// pushed the cart. The longer bar wins when time is up.
/// </summary>
public sealed class ContestBars : Component
{
    public sealed class Side
    {
        public Image bar = null!;
        public Text percent = null!;

        private int _shown = -1;

        internal void Show(float part)
        {
            bar.FillAmount = part;
            int hundredths = (int)MathF.Round(part * 100);
            if (hundredths == _shown)
                return;
            _shown = hundredths;
            percent.Value = $"{hundredths}%";
        }
    }

    [Authored]
    private Side _ally = new();

    [Authored]
    private Side _enemy = new();

    private TeamMovableObject? _cart;
    private readonly List<BunkerObject> _bunkers = [];

    /// <summary>Looks for what the battle is about; without anything the bars stay away.</summary>
    public void Find(LevelData.MissionType mode)
    {
        _cart = mode == LevelData.MissionType.Delivery ? Scenes.Find<TeamMovableObject>() : null;
        _bunkers.Clear();
        if (mode == LevelData.MissionType.Assault)
            Scenes.FindAll(_bunkers);
        Object.IsActive = _cart != null || _bunkers.Count > 0;
    }

    public void Show(TeamId team)
    {
        if (_cart.Exists())
        {
            float own = _cart.GetForwardDirectionTeam() == team ? _cart.Progress : 1 - _cart.Progress;
            _ally.Show(own);
            _enemy.Show(1 - own);
        }
        foreach (BunkerObject bunker in _bunkers)
            if (bunker.Exists())
                (bunker.Team == team ? _ally : _enemy).Show(bunker.GetHealthNormalized());
    }
}
