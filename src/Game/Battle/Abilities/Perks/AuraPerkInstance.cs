/*
 * Drives an aura in physics steps on peers that aren't clients. Set auraSettings before Init,
 * which copies the struct into the caster; until then the caster has no origin and its updates do
 * nothing.
 */
using KNet;

namespace Game;

/// <summary>The aura that an <see cref="AuraPerk"/> has created for one character.</summary>
public sealed class AuraPerkInstance : FastBehaviour
{
    public AuraBuffSettings auraSettings;
    public readonly AuraBuffCaster buffAura = new();

    protected override void OnWake()
    {
        base.OnWake();
        AddEvent(EventType.OnFixedUpdate);
    }

    public void Init(Character character)
    {
        buffAura.Settings = auraSettings;
        buffAura.SetCaster(character);
    }

    protected internal override void OnFixedUpdateEvent()
    {
        if (!NetworkEnviroment.IsClient)
            buffAura.Update(fixedDeltaTime);
    }
}
