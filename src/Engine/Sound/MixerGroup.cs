namespace Engine;

/// <summary>The groups of sounds with a volume of their own. Their names in lower case are the mixer's parameters.</summary>
public enum MixerGroup
{
    Gameplay,
    Ambient,
    Ui,
    Voice,
    Music,
}
