namespace Game.UI2;

/// <summary>Selects the level of the next offline match. Online, the server decides.</summary>
public sealed class BattleChoice : Component
{
    internal const string ChosenLevel = "offline_level";
    private const string DrawnLevel = "offline_level_drawn";

    [Authored]
    private LocalizationText _mode = null!;

    [Authored]
    private LocalizationText _level = null!;

    /// <summary>Parent of the cards.</summary>
    [Authored]
    private SceneObject _panel = null!;

    [Authored]
    private SceneObject _cards = null!;

    [Authored]
    private BattleCard _card = null!;

    public bool IsOpen => _panel.IsActive;

    protected override void OnEnabled()
    {
        Object.IsActive = LaunchParams.Offline;
        Close();
        Show();
    }

    /// <summary>
    /// The selected level, or a random one that suits the player's level: beginners get the simple ones first.
    /// </summary>
    public static LevelData? PickLevel()
    {
        LevelData[] levels = GetLevels();
        if (GetChosen(levels) is { } chosen)
            return chosen;
        int experience = PlayerProgressionConfig.Instance.GetLevel(Account.Instance.Experience);
        // Avoid picking the same level twice in a row.
        LevelData[] fresh = Array.FindAll(levels, level =>
            level.minPlayerLevel <= experience && level.id.value != Prefs.GetInt(DrawnLevel)
        );
        LevelData? drawn = fresh.Length > 0 ? fresh[RandomUtils.Next(fresh.Length)] : levels.FirstOrDefault();
        Prefs.Set(DrawnLevel, drawn?.id.value ?? 0);
        return drawn;
    }

    private static LevelData[] GetLevels() =>
        [
            .. LevelsConfig
                .Instance.offlineLevels.Select(level => LevelsConfig.Instance.GetLevel(level.id))
                .OfType<LevelData>(),
        ];

    private static LevelData? GetChosen(LevelData[] levels) =>
        Array.Find(levels, level => level.id.value == Prefs.GetInt(ChosenLevel));

    private void Show()
    {
        LevelData? level = GetChosen(GetLevels());
        _mode.Value = level?.ModeName ?? "battle_any";
        _level.Value = level?.name ?? "battle_any_words";
    }

    [CalledByContent]
    public void Open()
    {
        _panel.IsActive = true;
        foreach (SceneObject card in _cards.Children.ToArray())
            card.Destroy();
        LevelData[] levels = GetLevels();
        LevelData? chosen = GetChosen(levels);
        foreach (LevelData? level in levels.Prepend(null))
            _card.Clone(_cards).SetData(level, level == chosen, () => Choose(level));
        if (LevelsConfig.Instance.GetTutorial() is { } tutorial)
            _card.Clone(_cards).SetData(tutorial, false, () => StartTutorial(tutorial));
    }

    /// <summary>Starts the tutorial without selecting it, so that the play button still starts battles.</summary>
    private void StartTutorial(LevelData tutorial)
    {
        Close();
        UIManager.Instance.EnterOfflineMatch(tutorial);
    }

    private void Choose(LevelData? level)
    {
        Prefs.Set(ChosenLevel, level?.id.value ?? 0);
        Close();
        Show();
    }

    public void Close() => _panel.IsActive = false;
}
