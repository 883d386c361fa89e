namespace Game.UI2;

// The three medals on the profile.
public sealed partial class PlayerScreenProfileTab
{
    [Authored]
    private Text[] medalsText = [];

    [Authored]
    private Image[] medalsImage = [];

    [Authored]
    private Image[] medalsBackImage = [];

    /// <summary>Shown in slots without a medal.</summary>
    [Authored]
    private SceneObject[] changeObjects = [];

    /// <param name="slot">1 to 3, or 0 for any free slot.</param>
    [CalledByContent]
    public void OnSetMedal(int slot)
    {
        MedalsScreen.RaiseInitUseSlot(slot);
        GameUI.OpenScreen(UIScreens.MedalsScreen);
    }

    public void UpdateMedalImage()
    {
        Account account = Account.Instance;
        Account.Medal?[] shown = [account.DemoMedal1, account.DemoMedal2, account.DemoMedal3];
        for (int i = 0; i < medalsImage.Length; i++)
        {
            MedalsConfig.MedalData? data = shown[i] is { id.value: > 0 } medal
                ? MedalsConfig.Instance.GetMedal(medal.id)
                : null;
            changeObjects[i].IsActive = data == null;
            medalsImage[i].Object.IsActive =
                medalsBackImage[i].Object.IsActive =
                medalsText[i].Object.IsActive =
                    data != null;
            if (data == null)
                continue;
            medalsImage[i].Sprite = data.Icon;
            medalsText[i].Value = TextsManager.GetText(data.name);
            GetMedalGradeImage(shown[i]!, medalsBackImage[i]);
        }
    }

    /// <summary>Sets the frame of the medal's grade.</summary>
    public static Image GetMedalGradeImage(Account.Medal medal, Image medalBackImage)
    {
        if (MedalsConfig.Instance.GetMedalGrade(medal.id, medal.grade)?.icon is { } frame)
            medalBackImage.Sprite = frame;
        return medalBackImage;
    }
}
