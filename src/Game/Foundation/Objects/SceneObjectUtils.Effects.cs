namespace Utils;

public static partial class SceneObjectUtils
{
    public static void SetParticlesActive(
        IReadOnlyList<Emitter>? emitters,
        bool setActive,
        out bool isSomethingTurnedOn,
        out bool isSomethingTurnedOff
    )
    {
        isSomethingTurnedOn = isSomethingTurnedOff = false;
        if (emitters == null)
            return;
        foreach (Emitter emitter in emitters)
        {
            emitter.Emits = setActive;
            if (setActive && !emitter.IsPlaying)
            {
                emitter.Play();
                isSomethingTurnedOn = true;
            }
            else if (!setActive && emitter.IsPlaying)
            {
                emitter.Stop();
                isSomethingTurnedOff = true;
            }
        }
    }

    public static void SetParticleSystemChildObjectsActive(SceneObject? root, bool setActive)
    {
        if (root.Exists())
            SetParticlesActive(EmittersOf(root), setActive, out _, out _);
    }

    public static void SetParticlesAndAudioActive(
        IReadOnlyList<Emitter>? emitters,
        AudioClipPlayer? player,
        bool setActive
    )
    {
        SetParticlesActive(emitters, setActive, out bool isSomethingTurnedOn, out bool isSomethingTurnedOff);
        if (!player.Exists())
            return;
        if (isSomethingTurnedOn)
            player.Play(0, 0, true);
        if (isSomethingTurnedOff)
            player.Stop(0);
    }

    public static void SetParticleSystemChildObjectsAndAudioActive(
        SceneObject? root,
        AudioClipPlayer? player,
        bool setActive
    )
    {
        if (root.Exists())
            SetParticlesAndAudioActive(EmittersOf(root), player, setActive);
    }

    private static List<Emitter> EmittersOf(SceneObject root)
    {
        List<Emitter> emitters = [];
        root.GetAll(emitters, Search.Below);
        return emitters;
    }
}
