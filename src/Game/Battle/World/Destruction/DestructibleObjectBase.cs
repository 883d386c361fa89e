using KNet;

namespace Game;

/// <summary>
/// A level prop that can be shot, blown up or run over. Destroyed when its health is 0. Clients are notified by a
/// trigger, and later joiners by a replicated flag.
/// </summary>
public abstract partial class DestructibleObjectBase : Component, IChecked
{
    /// <summary>Path of the child with the trigger colliders that detect vehicles.</summary>
    [Authored]
    private string _damageSensorPath = "ObjectsToDisableAndHide/DamageSensor";

    /// <summary>Effect of the destruction.</summary>
    [Authored]
    public SceneObject? EffectTemplate;

    [Authored]
    public SceneObject? EffectSpawnPoint;

    [Authored]
    public SoundSource? SoundAsset;

    [Authored]
    public bool UseVehicleTriggerOnlyForTank;

    /// <summary>Determines which vehicles can destroy it.</summary>
    [Authored]
    public DestructionConfig.FragilityClass Fragility;

    private TriggerExplodeDestructibleObject? _trigger;
    private bool _isRun;

    /// <summary>The destruction has already been shown on this client.</summary>
    protected bool ClientSideObjectDestroyed;

    /// <summary>The character that dealt the final damage, if any.</summary>
    protected Character? Destroyer;

    public SyncData syncData;

    public struct SyncData
    {
        public bool isDestroyed;
    }

    public string DamageSensorPath => _damageSensorPath;

    protected sealed override void OnWake()
    {
        string name = Object.Name;
        Health? health = Object.Get<Health>();
        ColliderMaterial? material = Object.GetBelow<ColliderMaterial>(true);
        _trigger = Object.Get<TriggerExplodeDestructibleObject>();
        string? problem =
            Object.Get<SyncDestructibleObjectComponent>() == null
                ? "No SyncDestructibleObjectComponent found on DestructibleObject named " + name
            : health == null ? "No Health found on DestructibleObject named " + name
            : material == null ? "No ColliderMaterial found on DestructibleObject named " + name
            : material.Health != health
                ? $"ColliderMaterial on DestructibleObject named {name} Health assignment is incorrect"
            : _trigger == null
                ? "No TriggerExplodeDestructibleObject found on DestructibleObject named " + name
            : null;
        if (problem != null)
        {
            Logger.LogError(problem);
            return;
        }
        health!.onDeath += OnDeath;
        _trigger!.UseReliableSendType();
        if (NetworkEnviroment.IsClient)
            _trigger.OnTrigger += OnExplode;
        OnAwake();
    }

    protected virtual void OnAwake() { }

    private void OnDeath(Health.DeathInfo info)
    {
        Destroyer = info.damageDealer.character;
        if (!NetworkEnviroment.IsClient)
            Destruct();
    }

    private void OnExplode(AbstractTriggerMessage msg)
    {
        // The message can arrive several times.
        if (ClientSideObjectDestroyed)
            return;
        _trigger!.ApplyMessage((TriggerExplodeDestructibleObject.TriggerExplodeDestructibleObjectMessage)msg);
        RunDestruction_ClientOnly();
    }

    protected override void OnTriggerEnter(Collider other)
    {
        // A vehicle's triggers reach beyond its body: those that let bullets hit its wheels, for example.
        if (
            NetworkEnviroment.IsClient
            || other.IsTrigger
            || other.Object.GetAbove<Vehicle>() is not { } vehicle
        )
            return;
        if (vehicle.IsTank || !UseVehicleTriggerOnlyForTank)
            Destruct();
    }

    /// <summary>Destroys the object once, whatever the cause, and notifies clients.</summary>
    private void Destruct()
    {
        if (_isRun)
            return;
        _isRun = true;
        // Before the forces are applied.
        FilterOutForcesToApply(ForceMemory);
        // Before the object may be destroyed.
        RunDestruction_ClientOnly();
        RunDestruction();
        if (NetworkEnviroment.IsServer)
            _trigger.OrNull()?.Trigger();
    }

    /// <summary>Gameplay effects of the destruction.</summary>
    protected virtual void RunDestruction()
    {
        if (NetworkEnviroment.IsServer)
            Run(SetSyncedDestructionFlag(2));
    }

    /// <summary>Visual and sound effects of the destruction.</summary>
    protected virtual void RunDestruction_ClientOnly()
    {
        if (NetworkEnviroment.IsServer)
            return;
        ClientSideObjectDestroyed |= NetworkEnviroment.IsClient;
        if (SoundAsset.Exists())
            Utils.AudioManager.Play(SoundAsset, null, Object.Position);
        if (!EffectTemplate.Exists())
            return;
        SceneObject at = EffectSpawnPoint.OrNull() ?? Object;
        SceneObject effect = EffectTemplate.Clone(OutlivesDestruction ? at : null);
        if (OutlivesDestruction)
            return;
        (effect.Position, effect.Rotation) = (at.Position, at.Rotation);
        const float longest = 5;
        effect.Destroy(longest);
    }

    /// <summary>Whether the object remains, in its broken state.</summary>
    protected virtual bool OutlivesDestruction => true;

    /// <summary>For players who join later: shows the broken state without effects.</summary>
    protected virtual void SyncAlreadyDestroyedObjectForClient() { }

    protected IEnumerator<Wait> SetSyncedDestructionFlag(float waitTime)
    {
        yield return Wait.Seconds(waitTime);
        syncData.isDestroyed = true;
    }

    protected override void OnFrame()
    {
        if (!NetworkEnviroment.IsClient || !syncData.isDestroyed || ClientSideObjectDestroyed)
            return;
        ClientSideObjectDestroyed = true;
        SyncAlreadyDestroyedObjectForClient();
    }

    IEnumerable<string> IChecked.Check()
    {
        List<string> errors = [];
        Validate(ref errors);
        return errors;
    }

    /// <summary>Reports configuration errors. Returns true if there are none.</summary>
    public virtual bool Validate(ref List<string> errors)
    {
        int before = errors.Count;
        string name = Object.Name;
        Health? health = Object.Get<Health>();
        if (Object.GetBelow<ColliderMaterial>(true) is not { } material)
            errors.Add("Cannot find ColliderMaterial component, it should be child of " + name);
        else if (material.Health == null)
            errors.Add("ColliderMaterial health is null, it should point to Health on " + name);
        else if (material.Health != health)
            errors.Add("ColliderMaterial health is wrong, it should point to Health on " + name);
        if (Object.Get<SyncDestructibleObjectComponent>() == null)
            errors.Add("No SyncDestructibleObjectComponent found on DestructibleObject named " + name);
        if (Object.Get<TriggerExplodeDestructibleObject>() == null)
            errors.Add("No TriggerExplodeDestructibleObject found on DestructibleObject named " + name);
        return errors.Count == before;
    }
}
