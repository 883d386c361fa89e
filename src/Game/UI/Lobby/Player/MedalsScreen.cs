namespace Game.UI2;

/// <summary>Lists all medals and lets the player choose which ones the profile displays.</summary>
public sealed class MedalsScreen : AbstractScreen2
{
    /// <summary>The slot (1 to 3) for the next selected medal, or 0 for any free one.</summary>
    public static event Action<int>? InitUseSlot;

    [Authored]
    private MedalLogic _medalTemplate = null!;

    [Authored]
    private SceneObject _contentPivot = null!;

    private readonly List<MedalLogic> _poolList = [];
    private PoolContainer<MedalLogic> _pool = null!;
    private int _useMedalSlotNumber;

    static MedalsScreen() => App.Resetting += () => InitUseSlot = null;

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
        // Medals without an entry in the account come last.
        List<Account.Medal> medals =
        [
            .. Account.Instance.Medals.Union(
                MedalsConfig.Instance.medals.Select(DialogSlider.Find),
                EqualityComparer<Account.Medal>.Create((a, b) => a!.id == b!.id, medal => medal.id.value)
            ),
        ];
        foreach (Account.Medal medal in SortMedals(medals))
        {
            if (MedalsConfig.Instance.GetMedal(medal.id) is not { } data)
                continue;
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

    /// <summary>Unlocked medals first, by grade and then by date, both descending; then the locked ones.</summary>
    public static List<Account.Medal> SortMedals(List<Account.Medal> medals) =>
        [
            .. medals
                .Where(medal => medal.isUnlocked)
                .Reverse()
                .OrderByDescending(medal => medal.grade.value),
            .. medals.Where(medal => !medal.isUnlocked),
        ];

    private void OpenMedalWindow(MedalsConfig.MedalData medal, bool isUnlocked, Image back)
    {
        MedalId[] shown = GetShown();
        // Without a selected slot, use a free one, and never replace another medal.
        int slot = _useMedalSlotNumber is >= 1 and <= 3
            ? _useMedalSlotNumber - 1
            : Array.IndexOf(shown, default);
        DialogMessageMedals.ShowOkCancelPrompt(
            slot < 0 ? null : () => UpdateSlot(medal, slot),
            isUnlocked,
            medal,
            back
        );
    }

    private static MedalId[] GetShown()
    {
        Account account = Account.Instance;
        return
        [
            account.DemoMedal1?.id ?? default,
            account.DemoMedal2?.id ?? default,
            account.DemoMedal3?.id ?? default,
        ];
    }

    private void UpdateSlot(MedalsConfig.MedalData medal, int slot)
    {
        MedalId[] shown = GetShown();
        shown[slot] = medal.id;
        DialogMessageScreen.ShowPerformingOperationMessage();
        Account.Instance.ChangeDemonstratedMedals(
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
