namespace Engine;

public enum Limb
{
    LeftFoot,
    RightFoot,
    LeftHand,
    RightHand,
}
