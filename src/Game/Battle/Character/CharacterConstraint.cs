namespace Game;

/// <summary>Attaches the character to a moving parent, blending there first.</summary>
public sealed class CharacterConstraint : FastBehaviour
{
    [Pending("attaches, or detaches with null")]
    public void SetParent(SceneObject? parent, float blendTime, bool checkGround) { }

    [Pending("follows the parent")]
    public void UpdateRoot(float dt) { }
}
