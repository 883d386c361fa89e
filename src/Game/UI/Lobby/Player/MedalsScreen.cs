namespace Game.UI2;

/// <summary>All medals, and which of them others see.</summary>
public sealed class MedalsScreen : AbstractScreen2
{
    /// <summary>The place, 1 to 3, that the next chosen medal takes.</summary>
    public static event Action<int>? InitUseSlot;

    [Authored]
    private MedalLogic _medalTemplate = null!;

    [Authored]
    private SceneObject _contentPivot = null!;

    private readonly List<MedalLogic> _poolList = [];
    private PoolContainer<MedalLogic> _pool = null!;
    private int _useMedalSlotNumber;

    internal static void RaiseInitUseSlot(int slot) => InitUseSlot?.Invoke(slot);

    public override UIScreens GetScreenType() => UIScreens.MedalsScreen;

    protected override void AwakeEvent()
    {
        base.AwakeEvent();
        _pool = new(_medalTemplate);
        InitUseSlot = InitSlot;
    }

    public void InitSlot(int slotNumber) => _useMedalSlotNumber = slotNumber;

    public override void UpdateScreenData()
    {
        StoreMedals();
        MedalAlertAction.HideNotification();
        foreach (
            Account.Medal medal in SortMedals([.. MedalsConfig.Instance.medals.Select(DialogSlider.Find)])
        )
        {
            MedalsConfig.MedalData data = MedalsConfig.Instance.GetMedal(medal.id)!;
            MedalLogic tile = _pool.GetItem(_contentPivot);
            tile.Object.Index = int.MaxValue;
            _poolList.Add(tile);
            tile.InitMedalsData(
                medal,
                data,
                OpenMedalWindow,
                MedalsConfig.Instance.GetMedalGrade(medal.id, medal.grade)
                    ?? MedalsConfig.Instance.lockedGrade
            );
        }
    }

    /// <summary>Those that were earned first, the best of them in front.</summary>
    public static List<Account.Medal> SortMedals(List<Account.Medal> medals) =>
        [.. medals.OrderByDescending(medal => medal.isUnlocked ? medal.grade.value : int.MinValue)];

    private void OpenMedalWindow(MedalsConfig.MedalData medal, bool isUnlocked, Image back) =>
        DialogMessageMedals.ShowOkCancelPrompt(() => UpdateSlot(medal), isUnlocked, medal, back);

    private void UpdateSlot(MedalsConfig.MedalData medal)
    {
        Account account = Account.Instance;
        MedalId[] shown =
        [
            account.DemoMedal1?.id ?? default,
            account.DemoMedal2?.id ?? default,
            account.DemoMedal3?.id ?? default,
        ];
        // Without a chosen place it takes a free one.
        int place = _useMedalSlotNumber is >= 1 and <= 3
            ? _useMedalSlotNumber - 1
            : Math.Max(Array.IndexOf(shown, default), 0);
        shown[place] = medal.id;
        DialogMessageScreen.ShowPerformingOperationMessage();
        account.ChangeDemonstratedMedals(
            shown[0],
            shown[1],
            shown[2],
            () =>
            {
                DialogMessageScreen.HideDialogMessage();
                OnBackButtonClicked();
                PlayerScreenProfileTab.RaiseUpdateMedalImage();
            },
            () =>
            {
                DialogMessageScreen.HideDialogMessage();
                Logger.LogError("Error medals update");
            }
        );
    }

    public override void OnBackButtonClicked()
    {
        if (DialogMessageMedals.IsShown)
            DialogMessageMedals.HideDialogMessage();
        else
            base.OnBackButtonClicked();
    }

    public override void Disable()
    {
        base.Disable();
        StoreMedals();
    }

    public void StoreMedals()
    {
        foreach (MedalLogic tile in _poolList)
            _pool.StoreItem(tile);
        _poolList.Clear();
    }
}
