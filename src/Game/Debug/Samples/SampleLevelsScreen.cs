namespace Game.UI;

/// <summary>Shows the legacy level cards for either team.</summary>
public sealed class SampleLevelsScreen : AbstractScreen
{
    [Authored]
    private OfflineLevelScrollItemView _cardTemplate = null!;

    [Authored]
    private SceneObject _cardsRoot = null!;

    private readonly List<OfflineLevelScrollItemView> _cards = [];
    private TeamId _team = TeamId.GANG;

    public override void Init()
    {
        base.Init();
        foreach (LevelData level in LevelsConfig.Instance.levels.DistinctBy(level => level.missionType))
        {
            // The shipped levels have no separate map.
            level.map = level.mapBackground;
            (level.gangIconPosition, level.swatIconPosition) = (new(-110, -60), new(110, 60));
            (level.pointAPosition, level.pointBPosition) = (new(-50, 40), new(50, -40));
            OfflineLevelScrollItemView card = SceneObjectUtils.Instantiate(_cardTemplate, _cardsRoot);
            card.Data = level;
            card.onClick += () => LegacyUIManager.Instance.Open<MatchmakingScreen>();
            _cards.Add(card);
        }
    }

    [CalledByContent]
    private void OnOtherSide()
    {
        _team = _team == TeamId.GANG ? TeamId.SWAT : TeamId.GANG;
        _cards.ForEach(card => card.ChangeTeamId(_team));
    }
}
