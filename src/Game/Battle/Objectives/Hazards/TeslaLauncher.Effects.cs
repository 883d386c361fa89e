using KNet;

namespace Game.RocketsPlatform;

// Effects on clients, driven by two replicated variables.
public sealed partial class TeslaLauncher
{
    /// <summary>The mesh that glows while it cools down.</summary>
    [Authored]
    private Model? _meshToAnimateCooldown;

    [Authored]
    private SceneObject[] _chargeEffects_obj = [];

    [Authored]
    private SceneObject[] _damageChargeEffects_obj = [];

    [Authored]
    private SceneObject[] _firingList = [];

    /// <summary>The glow's strength.</summary>
    [Authored]
    private SyncFloatVarComponent? _syncEffectsFloat;

    /// <summary>The current state.</summary>
    [Authored]
    private SyncIntVarComponent _syncEffectsInt = null!;

    private static readonly List<Emitter> Emitters = [];
    private int _seenPhase;

    /// <summary>Raised every frame on clients, so that listeners can read the current state.</summary>
    public event Action<SyncIntVarComponent>? OnPermissionDeniedAction;

    protected internal override void OnUpdateEvent()
    {
        OnPermissionDeniedAction?.Invoke(_syncEffectsInt);
        if (_meshToAnimateCooldown.Exists() && _syncEffectsFloat.Exists())
        {
            float glow = _syncEffectsFloat.GetValue(0);
            foreach (Material material in _meshToAnimateCooldown.Materials)
                material.Emission = new(glow, glow, glow);
        }
        if (!_syncEffectsInt.UpdateCachedValue(0, ref _seenPhase))
            return;
        switch ((CannonState)_seenPhase)
        {
            case CannonState.Charge:
                foreach (SceneObject effect in _chargeEffects_obj)
                    effect.GetBelow<Emitter>()?.Play();
                break;
            case CannonState.PreLaunching:
                PlayAll(_damageChargeEffects_obj);
                break;
            case CannonState.Launching:
                PlayAll(_firingList);
                break;
        }
    }

    private static void PlayAll(SceneObject[] effects)
    {
        foreach (SceneObject effect in effects)
        {
            effect.GetAll(Emitters, Search.Below);
            foreach (Emitter emitter in Emitters)
                emitter.Play(false);
        }
        Emitters.Clear();
    }
}
