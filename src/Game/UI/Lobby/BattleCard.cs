namespace Game.UI2;

/// <summary>A level that the player can select.</summary>
public sealed class BattleCard : Component
{
    [Authored]
    private Image _picture = null!;

    [Authored]
    private Text _name = null!;

    [Authored]
    private Text _mode = null!;

    [Authored]
    private SceneObject _chosen = null!;

    [Authored]
    private Button _button = null!;

    /// <param name="level">Null for a random level.</param>
    public void SetData(LevelData? level, bool isChosen, Action clicked)
    {
        _picture.Object.IsActive = level?.mapBackground.Exists() == true;
        _picture.Sprite = level?.mapBackground;
        _name.Value = TextsManager.GetText(level?.name ?? "battle_any");
        _mode.Value = TextsManager.GetText(level?.ModeName ?? "battle_any_words");
        _chosen.IsActive = isChosen;
        _button.Clicked.Clear();
        _button.Clicked.Add(clicked);
    }
}
