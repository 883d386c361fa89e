using KNet;

namespace Game.RocketsPlatform;

// Clients play fire effects when a replicated counter changes.
public sealed partial class MechWarrior
{
    private const int Fx_Play_Fire_Count = 0;
    private const int Fx_Play_Prelaunch_Count = 1;
    private const int Fx_OneTimeRocketsFinished = 2;

    [Authored]
    private ObjectEffect _prelaunchEffect = new();

    [Authored]
    private ObjectEffect _firingEffect = new();

    /// <summary>Adds rockets without damage to each shot.</summary>
    [Authored]
    private bool _addCosmeticRockets;

    [Authored]
    private CosmeticRocketsLauncher? _optionalCosmeticRockets;

    [Authored]
    private SyncIntVarComponent _syncEffectsInt = null!;

    private int _localFiringCount;
    private int _localPrelaunchCount;

    protected internal override void OnUpdateEvent()
    {
        if (_syncEffectsInt.UpdateCachedValue(Fx_Play_Fire_Count, ref _localFiringCount))
        {
            _firingEffect.Play(Object);
            if (_addCosmeticRockets && _optionalCosmeticRockets.Exists())
                _optionalCosmeticRockets.Play(Array.ConvertAll(GetShownTargets(), p => p.Object));
        }
        if (_syncEffectsInt.UpdateCachedValue(Fx_Play_Prelaunch_Count, ref _localPrelaunchCount))
            _prelaunchEffect.Play(Object);
    }

    private LevelPointForAttack[] GetShownTargets() =>
        _removePointsAndUseLoop
        && _syncEffectsInt.GetValue(Fx_OneTimeRocketsFinished) == 1
        && _targetPointsLooped.Length > 0
            ? _targetPointsLooped
            : _targetPoints;
}
