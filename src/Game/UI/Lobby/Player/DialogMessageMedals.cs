namespace Game.UI2;

/// <summary>A dialog with the details of a medal.</summary>
public sealed class DialogMessageMedals : AbstractScreen2
{
    private static DialogMessageMedals? _instance;

    [Authored]
    private Button[] _button1 = [];

    [Authored]
    private Button _button2 = null!;

    [Authored]
    private SceneObject _blockButtonOkCancel = null!;

    [Authored]
    private SceneObject _blockButtonCancel = null!;

    [Authored]
    private Text _messageText = null!;

    [Authored]
    private Text _tutorialText = null!;

    [Authored]
    private Image _medalIcon = null!;

    [Authored]
    private Image _medalBack = null!;

    [Authored]
    private Material _greyscaleMaterial = null!;

    [Authored]
    private float _transitionTime = 0.15f;

    private CanvasGroup _canvasGroup = null!;

    public static bool IsShown => _instance.Exists() && _instance._canvas!.IsEnabled;

    public override UIScreens GetScreenType() => UIScreens.DialogMessageMedals;

    protected override void AwakeEvent()
    {
        base.AwakeEvent();
        _instance = this;
        _canvasGroup = Object.Get<CanvasGroup>()!;
        foreach (Button button in _button1)
            button.Clicked.Add(HideDialogMessage);
    }

    /// <param name="onOk">Displays the medal on the profile; null if that isn't possible.</param>
    public static void ShowOkCancelPrompt(
        Action? onOk,
        bool medalIsUnlocked,
        MedalsConfig.MedalData? medalData,
        Image medalBack
    )
    {
        if (medalData == null || !_instance.Exists())
            return;
        DialogMessageMedals dialog = _instance;
        dialog._button2.Clicked.Clear();
        dialog._button2.Clicked.Add(() =>
        {
            HideDialogMessage();
            onOk!();
        });
        dialog._tutorialText.Value = TextsManager.GetText(medalData.name).ToUpperInvariant();
        dialog._messageText.Value = TextsManager.GetTextFormat(
            medalData.task,
            DialogSlider.GetRange(DialogSlider.Find(medalData), medalData).To
        );
        dialog._medalIcon.Sprite = medalData.Icon;
        dialog._medalBack.Sprite = medalBack.Sprite;
        bool canChoose = onOk != null && medalIsUnlocked && !CheckSlotToMedals(medalData.id.value);
        dialog._blockButtonOkCancel.IsActive = canChoose;
        dialog._blockButtonCancel.IsActive = !canChoose;
        dialog._medalIcon.Material = dialog._medalBack.Material = medalIsUnlocked
            ? null
            : dialog._greyscaleMaterial;
        DialogSlider.Raise(medalData);
        Show();
    }

    /// <summary>Whether the medal is already displayed on the profile.</summary>
    public static bool CheckSlotToMedals(int id)
    {
        Account account = Account.Instance;
        return ((Account.Medal?[])[account.DemoMedal1, account.DemoMedal2, account.DemoMedal3]).Any(medal =>
            medal != null && medal.id.value == id
        );
    }

    public static void Show()
    {
        if (!_instance.Exists())
            return;
        _instance.Object.Index = int.MaxValue;
        _instance.StopTasks();
        _instance.SwitchCanvas(true);
        _instance.Run(_instance.Fade());
    }

    private IEnumerator<Wait> Fade()
    {
        for (float passed = 0; passed < _transitionTime; passed += Clock.RealDelta)
        {
            _canvasGroup.Alpha = passed / _transitionTime;
            yield return Wait.Frame;
        }
        _canvasGroup.Alpha = 1;
    }

    public static void HideDialogMessage()
    {
        if (!_instance.Exists())
            return;
        // Cancel a running fade, which would show the dialog again.
        _instance.StopTasks();
        _instance.SwitchCanvas(false);
    }

    private void SwitchCanvas(bool on)
    {
        _canvas!.IsEnabled = on;
        Object.Get<Raycaster>()!.IsEnabled = on;
    }

    public override void Disable()
    {
        base.Disable();
        HideDialogMessage();
    }
}
