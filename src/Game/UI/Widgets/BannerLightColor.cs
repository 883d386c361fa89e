namespace Game.UI;

/// <summary>The colour that a banner shines in.</summary>
public class BannerLightColor : Component
{
    public virtual Color GetBannerColor() => Color.White;
}
