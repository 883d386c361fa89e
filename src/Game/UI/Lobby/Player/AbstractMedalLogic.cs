namespace Game.UI2;

public abstract class AbstractMedalLogic : Component
{
    /// <summary>Shows the frame of the medal's grade.</summary>
    public virtual void SetMedalGrade(
        MedalsConfig.MedalGrade? medalGrade,
        MedalsConfig.MedalData? medalData,
        Image medalBackImage
    )
    {
        if (medalGrade != null && medalData != null)
            medalBackImage.Sprite = medalGrade.icon;
    }
}
