/*
 * Fills the medal slots of the kill screen whenever KillInfoScreen raises UpdateScreenAction, to
 * which OnWake subscribes. InitMedals first puts the default sprites back, then looks up the
 * killer's medals and draws them over the defaults, slot by slot.
 */
using Game.UI2;

namespace Game.UI;

/// <summary>Shows the medals that the killer has chosen to display.</summary>
public sealed class MedalKillScreen : Component
{
    [Authored]
    private Image[] medalsImage = [];

    /// <summary>Background images for the medals' grades, one per medal.</summary>
    [Authored]
    private Image[] medalsBackImage = [];

    [Authored]
    private KillInfoScreen _killInfoScreen = null!;

    private readonly Dictionary<Image, Sprite?> _defaultImages = [];

    protected override void OnWake() => _killInfoScreen.UpdateScreenAction += InitMedals;

    public void InitMedals()
    {
        PrepareBackgrounds();
        // Checked after the reset, so a death without a killing player shows the defaults and not
        // the previous killer's medals.
        if (_killInfoScreen.SelectData.killerData.killerPlayerId is not { } killer)
            return;
        List<ClientManager.PlayerKillScreenData.MedalInfo> medals = ClientManager
            .Instance.GetPlayerKillScreenData(killer)
            .medals;
        // The shortest list sets the limit: 5 medals with 3 images and 3 backgrounds draw 3.
        for (int i = 0; i < Math.Min(medals.Count, Math.Min(medalsImage.Length, medalsBackImage.Length)); i++)
            UpdateMedalImage(medals[i].medal, medals[i].medalGrade, medalsImage[i], medalsBackImage[i]);
    }

    /// <summary>Restores the original images of slots without a medal.</summary>
    private void PrepareBackgrounds()
    {
        // Filled once, before any medal is drawn here. Filling it later would record medals as
        // defaults.
        if (_defaultImages.Count == 0)
            foreach (Image image in (IEnumerable<Image>)[.. medalsImage, .. medalsBackImage])
                _defaultImages[image] = image.Sprite;
        foreach ((Image image, Sprite? sprite) in _defaultImages)
            image.Sprite = sprite;
    }

    private static void UpdateMedalImage(MedalId id, MedalGradeId grade, Image medalImage, Image backImage)
    {
        if (MedalsConfig.Instance.GetMedal(id) is not { } medal)
            return;
        if (medal.Icon.Exists())
            medalImage.Sprite = medal.Icon;
        // An unknown grade clears the background, whereas a missing icon above leaves the default
        // image.
        backImage.Sprite = medal.GetGrade(grade)?.icon;
    }
}
