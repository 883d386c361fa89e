namespace Engine;

public enum Wave
{
    Noise,
    Sine,
    Triangle,
    Square,
    Saw,
}
