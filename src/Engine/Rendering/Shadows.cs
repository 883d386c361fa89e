namespace Engine;

public enum Shadows
{
    None,
    Hard,
    Soft,
}
