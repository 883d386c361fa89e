namespace Engine;

public enum ShadowDetail
{
    Low,
    Medium,
    High,
}
