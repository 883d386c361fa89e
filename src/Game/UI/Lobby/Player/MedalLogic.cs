namespace Game.UI2;

/// <summary>A medal in the list.</summary>
public sealed class MedalLogic : AbstractMedalLogic
{
    private static readonly Color Locked = new(0.5f, 0.5f, 0.5f);

    [Authored]
    private Image _medalIcon = null!;

    [Authored]
    private Image _medalBack = null!;

    /// <summary>Shown if the medal is displayed on the profile.</summary>
    [Authored]
    private SceneObject _checkImage = null!;

    [Authored]
    private Text _name = null!;

    [Authored]
    private Text _task = null!;

    [Authored]
    private ShardSlider _progress = null!;

    [Authored]
    private Button _button = null!;

    [Authored]
    private Material _greyscaleMaterial = null!;

    private Action? _clicked;

    protected override void OnWake() => _button.Clicked.Add(OnClickUpdateSlot);

    public void InitMedalsData(
        Account.Medal medal,
        MedalsConfig.MedalData medalConfig,
        Action<MedalsConfig.MedalData, bool, Image> clicked,
        MedalsConfig.MedalGrade? medalGrade
    )
    {
        _clicked = () => clicked(medalConfig, medal.isUnlocked, _medalBack);
        _medalIcon.Sprite = medalConfig.Icon;
        _name.Value = TextsManager.GetText(medalConfig.name);
        SetMedalGrade(medalGrade, medalConfig, _medalBack);
        SetSpriteAmmount(medal.isUnlocked);
        _checkImage.IsActive = DialogMessageMedals.CheckSlotToMedals(medalConfig.id.value);
        (int from, int to) = DialogSlider.GetRange(medal, medalConfig);
        (_progress.maxValue, _progress.minValue, _progress.value) = (to, from, medal.progress);
        _task.Value = TextsManager.GetTextFormat(medalConfig.task, to);
    }

    /// <summary>Greys out medals that haven't been earned yet.</summary>
    public void SetSpriteAmmount(bool isUnlocked)
    {
        _medalIcon.Material = _medalBack.Material = isUnlocked ? null : _greyscaleMaterial;
        _name.Color = isUnlocked ? Color.White : Locked;
    }

    public void OnClickUpdateSlot() => _clicked?.Invoke();
}
