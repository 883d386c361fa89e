/*
 * On the server or offline, collects the forces that hit the intact model and, at destruction,
 * swaps the models and throws the heavy parts. Clients swap the models too and switch the heavy
 * parts on. Where client visuals run, the small parts are thrown once and then retired in two
 * timed steps: first they move to a layer that ignores other debris, then they are frozen and
 * their meshes merged. ForcesToApply links the hit handlers to the later destruction, and
 * _isShownBroken keeps the small parts from being thrown twice. Validate checks that the four
 * groups are set up in the way these steps rely on.
 */
using KNet;

namespace Game;

/// <summary>
/// A large object that breaks into parts: its model is replaced, heavy parts are replicated, and small ones are
/// simulated on each client until they come to rest.
/// </summary>
public sealed class MacroDestructibleObject : DestructibleObjectBase
{
    /// <summary>Objects of the intact state.</summary>
    [Authored]
    public SceneObject DisableAndHideGroup = null!;

    /// <summary>Objects of the broken state.</summary>
    [Authored]
    public SceneObject EnableAndShowGroup = null!;

    /// <summary>
    /// Bodies in this group need a SyncTransformComponent, which CheckLargeBodies verifies.
    /// </summary>
    [Authored]
    public SceneObject? LargeRigidBodiesGroup;

    /// <summary>
    /// May be left empty. OnAwake puts the group on the client-side collision layer, so the layer
    /// authored on its parts does not last.
    /// </summary>
    [Authored]
    public SceneObject? SmallRigidBodiesGroup;

    /// <summary>
    /// Set when the small parts are thrown and not reset afterwards.
    /// </summary>
    private bool _isShownBroken;

    protected override void OnAwake()
    {
        base.OnAwake();
        // Clients do not record forces here.
        if (DisableAndHideGroup.Exists() && !NetworkEnviroment.IsClient && ApplyPhysicsForcesToObjects)
        {
            List<ColliderMaterial> materials = [];
            DisableAndHideGroup.GetAll(materials, Search.Below);
            foreach (ColliderMaterial material in materials)
            {
                material.OnHandleExplosionForce += OnExplosiveForceApplied;
                material.OnHandleCollisionForce += OnImpactForceApplied;
            }
        }
        SceneObjectUtils.SetLayerRecursively(
            SmallRigidBodiesGroup,
            DestructionConfig.Instance.ClientSideCollisionLayer
        );
    }

    /// <summary>
    /// The multiplier is set before the info is stored, so that the stored entry carries it.
    /// Entries are keyed by the current time, so a later force with the same time takes the place
    /// of the earlier one.
    /// </summary>
    private void OnExplosiveForceApplied(ColliderMaterial material, ColliderMaterial.ExplosionForceInfo info)
    {
        info.DestructionForceMultiplier = ExplosiveForceMultiplier;
        ForcesToApply[NetworkEnviroment.TimeManager.CurrentTime] = info;
    }

    /// <summary>
    /// Turns an impact into an explosion with a radius of 1, so that both kinds of force can sit in
    /// ForcesToApply and be handled alike.
    /// </summary>
    private void OnImpactForceApplied(ColliderMaterial material, ColliderMaterial.CollisionForceInfo info) =>
        ForcesToApply[NetworkEnviroment.TimeManager.CurrentTime] = new()
        {
            DestructionForceMultiplier = CollisionForceMultiplier,
            colliderMaterial = info.colliderMaterial,
            position = info.position,
            force = info.force,
            radius = 1,
            impactDealer = info.impactDealer,
        };

    protected override void RunDestruction()
    {
        base.RunDestruction();
        // The 3 matches MAX_DAMAGE_POINTS in TriggerExplodeDestructibleObject, whose
        // SetDamagePoint drops indexes from 3 upwards. Without small parts there is nothing that
        // clients must throw themselves, so no forces are prepared.
        if (SmallRigidBodiesGroup is { Children.Count: > 0 })
            SetForceInfoForClientTrigger(3);
        ShowBroken();
        ThrowObjects(LargeRigidBodiesGroup);
    }

    protected override void RunDestruction_ClientOnly()
    {
        base.RunDestruction_ClientOnly();
        if (LargeRigidBodiesGroup.Exists())
            LargeRigidBodiesGroup.IsActive = true;
        RunDestruction_ClientSideVisualsOnly();
    }

    /// <summary>Runs once, although an offline battle calls both the server's and the client's code.</summary>
    private void RunDestruction_ClientSideVisualsOnly()
    {
        ShowBroken();
        // Comes after ShowBroken, so a server or a repeated call still swaps the models, which
        // does no harm twice, but throws no small parts.
        if (_isShownBroken || NetworkEnviroment.IsServer)
            return;
        _isShownBroken = true;
        ThrowObjects(SmallRigidBodiesGroup);
        Run(
            Optimization_DropToGround(
                SmallRigidBodiesGroup,
                DestructionConfig.Instance.ClientOptimizations.SecondsBeforeForcingStaticPhysics
            )
        );
    }

    /// <summary>
    /// Can be called repeatedly, because it just sets both groups to fixed states. A missing group
    /// is skipped.
    /// </summary>
    private void ShowBroken()
    {
        if (DisableAndHideGroup.Exists())
            DisableAndHideGroup.IsActive = false;
        if (EnableAndShowGroup.Exists())
            EnableAndShowGroup.IsActive = true;
    }

    /// <summary>
    /// For a prop that was broken earlier: the broken state appears at once, with no parts thrown
    /// and no small debris started.
    /// </summary>
    protected override void SyncAlreadyDestroyedObjectForClient()
    {
        ShowBroken();
        if (LargeRigidBodiesGroup.Exists())
            LargeRigidBodiesGroup.IsActive = true;
    }

    private IEnumerator<Wait> Optimization_DropToGround(SceneObject? root, float waitTime)
    {
        yield return Wait.Seconds(waitTime);
        // The group may have been destroyed during the wait. With fewer than two children it is
        // left as it is, neither frozen nor merged.
        if (!root.Exists() || root.Children.Count < 2)
            yield break;
        List<Body> bodies = [];
        root.GetAll(bodies, Search.Below, true);
        foreach (Body body in bodies)
        {
            // The new layer takes away the support of parts that lie on other debris. A sleeping
            // body would stay hanging in the air, so each one is woken to fall to the ground.
            body.Object.Layer = DestructionConfig.Instance.StaticOnlyCollisionLayer;
            body.Wake();
        }
        Run(
            Optimization_BakeObjectsAndDisablePhysics(
                root,
                DestructionConfig.Instance.ClientOptimizations.SecondsToDropObjectsToGround
            )
        );
    }

    private static IEnumerator<Wait> Optimization_BakeObjectsAndDisablePhysics(
        SceneObject root,
        float waitTime
    )
    {
        // The limit is checked before each wait and 0 still passes, so a limit of 0 allows one
        // wait of 0.1 seconds if a body is awake. Once the limit is used up, the remaining bodies
        // are not waited for and are frozen even while moving.
        const float step = 0.1f;
        List<Body> bodies = [];
        root.GetAll(bodies, Search.Below, true);
        // All bodies share one time limit.
        foreach (Body body in bodies)
            while (waitTime >= 0 && body.Exists() && body.IsAwake)
            {
                waitTime -= step;
                yield return Wait.Seconds(step);
            }
        foreach (Body body in bodies)
            if (body.Exists())
            {
                // Made kinematic before contacts are switched off, since a body that still obeys
                // gravity would fall through the ground without contacts.
                body.IsKinematic = true;
                body.DetectsContacts = false;
            }
        // Added last, when the parts no longer move on their own.
        root.Add<MergeMeshes>();
    }

    public override bool Validate(ref List<string> errors)
    {
        // The list may already hold errors from elsewhere, so the result depends on growth: 2
        // before and 2 after is valid, 2 before and 3 after is not. This also covers errors added
        // by the base class, whose return value is therefore ignored.
        int before = errors.Count;
        base.Validate(ref errors);
        (string name, SceneObject? group)[] groups =
        [
            (nameof(DisableAndHideGroup), DisableAndHideGroup),
            (nameof(EnableAndShowGroup), EnableAndShowGroup),
            (nameof(LargeRigidBodiesGroup), LargeRigidBodiesGroup),
            (nameof(SmallRigidBodiesGroup), SmallRigidBodiesGroup),
        ];
        foreach ((string name, SceneObject? group) in groups)
            if (!CheckChildObjectsEnabled(group))
                errors.Add(name + " has some objects which are disabled");
        // This group is switched on but not passed to ThrowObjects, so moving parts belong in the
        // large or small group.
        if (EnableAndShowGroup?.GetBelow<Body>(true) != null)
            errors.Add(
                "EnableAndShowGroup contains Rigid Bodies! EnableAndShowGroup should contain only static geometry. Object: "
                    + Object.Name
            );
        // An unset group passes this check.
        foreach ((string name, SceneObject? group) in groups)
            if (group != null && !IsBelow(group))
                errors.Add($"{name} references wrong object, should reference child of {Object.Name}");
        CheckLargeBodies(errors);
        return errors.Count == before;
    }

    private bool IsBelow(SceneObject group)
    {
        List<SceneObject> below = [];
        ListChildTransforms(Object, below);
        return below.Contains(group);
    }

    private void CheckLargeBodies(List<string> errors)
    {
        List<Body> bodies = [];
        LargeRigidBodiesGroup?.GetAll(bodies, Search.Below, true);
        // Removes the bodies that are set up properly, so that what remains in the list is what
        // gets reported.
        bodies.RemoveAll(body => body.Object.Get<SyncTransformComponent>() != null);
        foreach (Body body in bodies)
            errors.Add(
                "Object listed in LargeRigidBodiesGroup has rigid body, but has no SyncTransformComponent! Object: "
                    + body.Object.Name
            );
        // Added once, however many bodies were reported above.
        if (bodies.Count > 0)
            errors.Add("You should call 'Update server side rigid bodies config' for this object");
    }
}
