using KNet;

namespace Game;

// Throws the parts of a destroyed object, using the latest forces that hit it.
public abstract partial class DestructibleObjectBase
{
    [Authored]
    public bool ApplyPhysicsForcesToObjects = true;

    /// <summary>Applied to every force.</summary>
    [Authored]
    public float AdditionalForceMultiplier = 0.01f;

    // Limits of the random factor for each part.
    [Authored]
    public float MinForceMultiplier = 0.9f;

    [Authored]
    public float MaxForceMultiplier = 1;

    /// <summary>Torque if no force is known.</summary>
    [Authored]
    public float RotationForceScale = 0.5f;

    /// <summary>Used if no force is known.</summary>
    [Authored]
    public float DefaultPhysicsForce = 10;

    // Weight of recorded forces.
    [Authored]
    public float ExplosiveForceMultiplier = 1;

    [Authored]
    public float CollisionForceMultiplier = 1;

    /// <summary>In milliseconds. Older forces are ignored.</summary>
    private const int ForceMemory = 500;

    /// <summary>Forces by battle time.</summary>
    protected readonly OrderedDictionary<int, ColliderMaterial.ExplosionForceInfo> ForcesToApply = [];

    private void FilterOutForcesToApply(int lastTimeMs)
    {
        int from = NetworkEnviroment.TimeManager.CurrentTime - lastTimeMs;
        for (int i = ForcesToApply.Count - 1; i >= 0; i--)
            if (ForcesToApply.GetAt(i).Key < from)
                ForcesToApply.RemoveAt(i);
    }

    /// <summary>Passes the latest forces to the trigger that clients receive.</summary>
    protected void SetForceInfoForClientTrigger(int numMaxLastForces)
    {
        if (!_trigger.Exists() || !NetworkEnviroment.IsServer)
            return;
        _trigger.ClearDamagePoints();
        for (int i = 0; i < Math.Min(numMaxLastForces, ForcesToApply.Count); i++)
        {
            ColliderMaterial.ExplosionForceInfo info = ForcesToApply.GetAt(ForcesToApply.Count - i - 1).Value;
            _trigger.SetDamagePoint(
                i,
                new()
                {
                    position = info.position,
                    radius = info.radius,
                    force = info.force * info.DestructionForceMultiplier,
                }
            );
        }
    }

    protected void ThrowObjects(SceneObject? root)
    {
        if (!root.Exists())
            return;
        root.IsActive = true;
        List<Body> bodies = [];
        root.GetAll(bodies, Search.Below, true);
        foreach (Body body in bodies)
        {
            body.Object.IsActive = true;
            Throw(
                body,
                Rng.Shared.Range(MinForceMultiplier, MaxForceMultiplier) * AdditionalForceMultiplier,
                body.Object.Get<ScaleDestructionThrowForce>()?.ThrowForceScale ?? 1
            );
        }
    }

    private void Throw(Body body, float chance, float scale)
    {
        if (
            ForcesToApply.Count == 0
            && NetworkEnviroment.IsClient
            && _trigger is { numDamagePointsForClient: > 0 }
        )
        {
            for (int i = 0; i < _trigger.numDamagePointsForClient; i++)
            {
                TriggerExplodeDestructibleObject.DamageForceInfo info = _trigger.damageForces[i];
                body.Blast(scale * chance * info.force, info.position, info.radius, 0);
            }
            return;
        }
        foreach (ColliderMaterial.ExplosionForceInfo info in ForcesToApply.Values)
            body.Blast(
                scale * chance * info.DestructionForceMultiplier * info.force,
                info.position,
                info.radius,
                info.colliderMaterial.GetUpwardsModifier()
            );
        if (ForcesToApply.Count > 0)
            return;
        body.Push(Rng.Shared.Direction() * (DefaultPhysicsForce * scale * chance), PushKind.Impulse);
        body.Twist(
            Rng.Shared.Direction() * (DefaultPhysicsForce * chance * RotationForceScale),
            PushKind.Force
        );
    }

    /// <summary>All descendants in depth-first order.</summary>
    protected static void ListChildTransforms(SceneObject root, List<SceneObject> into)
    {
        foreach (SceneObject child in root.Children)
        {
            into.Add(child);
            ListChildTransforms(child, into);
        }
    }

    protected static bool CheckChildObjectsEnabled(SceneObject? root) =>
        !root.Exists() || root.Children.All(child => child.IsActive);
}
