namespace Game.UI;

/// <summary>The colour of a banner's light.</summary>
public class BannerLightColor : Component
{
    public virtual Color GetBannerColor() => Color.White;
}
