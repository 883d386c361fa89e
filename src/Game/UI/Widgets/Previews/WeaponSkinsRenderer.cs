using Game.UI2;

namespace Game.UI;

/// <summary>A weapon or what an ability uses, drawn into a picture that a screen shows.</summary>
public sealed partial class WeaponSkinsRenderer : SkinRenderer
{
    [Pending("puts the model away")]
    public override void Disable() { }
}
