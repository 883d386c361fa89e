namespace Engine;

public enum AmbientMode
{
    Sky = 0,
    Gradient = 1,
    Flat = 3,
    Custom = 4,
}
