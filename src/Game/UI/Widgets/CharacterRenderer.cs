using Game.UI2;

namespace Game.UI;

/// <summary>Heroes on a stand, drawn into a picture that a screen shows.</summary>
public sealed partial class CharacterRenderer : SkinRenderer
{
    [Pending("takes the heroes from the stand")]
    public override void Disable() { }
}
