namespace Engine;

/// <summary>Groups of sounds with a common volume. Their names in lower case are the parameters of the mixer.</summary>
public enum MixerGroup
{
    Gameplay,
    Ambient,
    Ui,
    Voice,
    Music,
}
