/*
 * Draws a level card whose icons, goals and map rotation depend on the chosen team. Fill sets what
 * is common to both sides and stops early for tutorials; otherwise ShowTeams picks the icons and
 * ShowSide places and colours them. ChangeTeamId stores the team and fills the card again, so a
 * change of side takes the same path as a new level.
 */
using static Game.LevelData;

namespace Game.UI;

/// <summary>A level to play offline, shown from the side of the player's team.</summary>
public sealed class OfflineLevelScrollItemView : LegacyRow<LevelData>
{
    [Authored]
    private Button _button = null!;

    [Authored]
    private Image _background = null!;

    [Authored]
    private Image _map = null!;

    [Authored]
    private LocalizationText _mapNameLabel = null!;

    [Authored]
    private Image _teamIcon = null!;

    [Authored]
    private Image _swatTeamIcon = null!;

    [Authored]
    private Image _gangTeamIcon = null!;

    [Authored]
    private Image _bagIcon = null!;

    [Authored]
    private Text _mapTypeLabel = null!;

    [Authored]
    private Text[] _mapGoalLabels = [];

    [Authored]
    private SceneObject _tutorialHint = null!;

    [Authored]
    private Text _tutorialHintText = null!;

    /// <summary>Scale from the level's coordinates to the card's.</summary>
    [Authored]
    private float _iconSizeCoefficient = 1;

    [Authored]
    private SceneObject _infoGroup = null!;

    [Authored]
    private Sprite? _yourTeamDeathmatchIconSprite;

    [Authored]
    private Sprite? _yourTeamDeathmatchIconSpriteCensored;

    [Authored]
    private Sprite? _enemyTeamDeathmatchIconSprite;

    [Authored]
    private Sprite? _enemyTeamDeathmatchIconSpriteCensored;

    [Authored]
    private Sprite? _attackIcon;

    [Authored]
    private Sprite? _defendIcon;

    [Authored]
    private Image _pointAIcon = null!;

    [Authored]
    private Image _pointBIcon = null!;

    /// <summary>
    /// The side used until ChangeTeamId is called.
    /// </summary>
    private TeamId _teamId = TeamId.GANG;

    /// <summary>
    /// Asked anew on each read, so a changed censorship setting takes effect at the next Fill.
    /// </summary>
    private static bool IsSkullCensored => CensorshipManager.IsCensored(CensorshipManager.ContentType.Skull);

    public Sprite? YourTeamDeathmatchIconSprite =>
        IsSkullCensored ? _yourTeamDeathmatchIconSpriteCensored : _yourTeamDeathmatchIconSprite;
    public Sprite? EnemyTeamDeathmatchIconSprite =>
        IsSkullCensored ? _enemyTeamDeathmatchIconSpriteCensored : _enemyTeamDeathmatchIconSprite;

    protected override void OnWake()
    {
        base.OnWake();
        _button.Clicked.Add(RaiseClick);
    }

    /// <summary>
    /// Without a level the team is just stored, and the next Fill uses it.
    /// </summary>
    public void ChangeTeamId(TeamId team)
    {
        _teamId = team;
        if (Item is { } level)
            Fill(level);
    }

    protected override void Fill(LevelData level)
    {
        bool isTutorial = level.missionType == MissionType.Tutorial;
        _mapNameLabel.Value = level.name;
        UiElements.Show(_background, level.mapBackground);
        UiElements.Show(_map, level.map);
        // A tutorial has no sides to choose from, so the three team icons are hidden and the hint
        // replaces the info group.
        _swatTeamIcon.IsEnabled = _gangTeamIcon.IsEnabled = _teamIcon.IsEnabled = !isTutorial;
        _bagIcon.IsEnabled = level.missionType == MissionType.Deathmatch;
        _pointAIcon.IsEnabled = _pointBIcon.IsEnabled = level.missionType == MissionType.Control;
        _infoGroup.IsActive = !isTutorial;
        _tutorialHint.IsActive = isTutorial;
        _tutorialHintText.Value = level.tutorialHint;
        _mapTypeLabel.Value = isTutorial
            ? TextsManager.GetText("gameinfoscreen_maptype_tutorial")
            : TextsManager.GetText(level.ModeName);
        // ShowSide may have turned the map by 180 degrees for an earlier level. A tutorial returns
        // before ShowSide, so the angle has to be reset here.
        _map.Object.LocalAngles = Vector3.Zero;
        if (isTutorial)
            return;
        ShowTeams(level.missionType);
        ShowSide(level);
    }

    /// <summary>
    /// In Control, Assault and Delivery, SWAT gets the defend icon and GANG the attack icon,
    /// whichever side the player is on. In other modes the icons follow the player: for a GANG
    /// player, the GANG icon is the own team's and the SWAT icon the enemy's.
    /// </summary>
    private void ShowTeams(MissionType type)
    {
        bool isSwat = _teamId == TeamId.SWAT;
        // In other modes neither team defends, so the icons show own team and enemies.
        bool isEven = type is not (MissionType.Control or MissionType.Assault or MissionType.Delivery);
        Sprite? own = YourTeamDeathmatchIconSprite,
            other = EnemyTeamDeathmatchIconSprite;
        _swatTeamIcon.Sprite =
            !isEven ? _defendIcon
            : isSwat ? own
            : other;
        _gangTeamIcon.Sprite =
            !isEven ? _attackIcon
            : isSwat ? other
            : own;
        // Copies the icon of the player's side, so it must come after both have been chosen.
        _teamIcon.Sprite = isSwat ? _swatTeamIcon.Sprite : _gangTeamIcon.Sprite;
        _teamIcon.Color = _bagIcon.Color = UIConfig.Instance.whiteColor;
    }

    private void ShowSide(LevelData level)
    {
        bool isSwat = _teamId == TeamId.SWAT;
        // There are three goals for each side, so _mapGoalLabels may hold at most three labels; a
        // fourth would read past the end.
        string[] goals = isSwat
            ? [level.swatGoal1, level.swatGoal2, level.swatGoal3]
            : [level.gangGoal1, level.gangGoal2, level.gangGoal3];
        for (int i = 0; i < _mapGoalLabels.Length; i++)
        {
            _mapGoalLabels[i].Value = TextsManager.GetText(goals[i]);
            // An empty goal hides its label, which also undoes what an earlier level showed.
            _mapGoalLabels[i].IsEnabled = goals[i] != "";
        }
        // SWAT sees the map turned by 180 degrees. Negating both coordinates is the same turn
        // about the centre, so the icons stay over their places: with a coefficient of 2, (30, 10)
        // becomes (60, 20) for GANG and (-60, -20) for SWAT.
        int side = isSwat ? -1 : 1;
        float scale = side * _iconSizeCoefficient;
        _map.Object.LocalAngles = new(0, 0, isSwat ? 180 : 0);
        _swatTeamIcon.Rect.AnchoredPosition = level.swatIconPosition * scale;
        _gangTeamIcon.Rect.AnchoredPosition = level.gangIconPosition * scale;
        _bagIcon.Rect.AnchoredPosition = level.bagIconPosition * scale;
        // Points A and B are turned like the other icons, but their positions are used without the
        // coefficient.
        _pointAIcon.Rect.AnchoredPosition = level.pointAPosition * side;
        _pointBIcon.Rect.AnchoredPosition = level.pointBPosition * side;
        // The player's own team is always blue.
        Color blue = UIConfig.Instance.lightBlueColor,
            orange = UIConfig.Instance.orangeColor;
        // The points share the colour of SWAT, the side that ShowTeams marks as defending in
        // Control.
        _swatTeamIcon.Color = _pointAIcon.Color = _pointBIcon.Color = isSwat ? blue : orange;
        _gangTeamIcon.Color = isSwat ? orange : blue;
    }
}
