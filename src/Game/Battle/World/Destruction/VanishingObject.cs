/*
 * Removes the prop by deactivating its object on the server or offline, and requires a
 * SyncEnabledComponent beside it. If that is missing, waking logs an error and carries on, while
 * Validate reports the object as invalid.
 */
using KNet;

namespace Game;

/// <summary>A prop that is removed when it is destroyed.</summary>
public abstract class VanishingObject : DestructibleObjectBase
{
    protected override bool OutlivesDestruction => false;

    private string Problem => $"No SyncEnabledComponent found on {GetType().Name} named {Object.Name}";

    protected override void OnAwake()
    {
        base.OnAwake();
        if (Object.Get<SyncEnabledComponent>() == null)
            Logger.LogError(Problem);
    }

    /// <summary>
    /// Subclasses can postpone the removal by calling this later, as ExplosiveObject does after its
    /// fuse.
    /// </summary>
    protected override void RunDestruction()
    {
        base.RunDestruction();
        if (!NetworkEnviroment.IsClient)
            Object.IsActive = false;
    }

    public override bool Validate(ref List<string> errors)
    {
        bool isSound = base.Validate(ref errors);
        if (Object.Get<SyncEnabledComponent>() != null)
            return isSound;
        errors.Add(Problem);
        return false;
    }
}
