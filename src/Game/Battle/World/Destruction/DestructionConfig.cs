namespace Game;

/// <summary>Which vehicles destroy which objects, and the layers used by debris, items and laser weapons.</summary>
public sealed class DestructionConfig : ConfigSingleton<DestructionConfig>, IChecked
{
    public enum VehicleClass
    {
        Lightweight,
        Medium,
        Heavy,
    }

    public enum FragilityClass
    {
        Fragile,
        Sturdy,
        Hard,
    }

    public enum ReactionType
    {
        /// <summary>The vehicle collides with the object.</summary>
        Hit,

        /// <summary>The vehicle drives through and destroys the object.</summary>
        Overlap,
    }

    public sealed class ObjectLimitsData
    {
        public int NumMacroDestructibleObjects;
        public int NumSolidObjects;
        public int NumFragileObjects;
        public int NumMaxDynamicObjects;
        public int NumMaxNetworkObjects;
    }

    public sealed class ClientSideOptimizationData
    {
        /// <summary>Seconds after which debris only collides with the ground.</summary>
        public int SecondsBeforeForcingStaticPhysics;

        /// <summary>Seconds after which debris is placed on the ground.</summary>
        public int SecondsToDropObjectsToGround;
    }

    /// <summary>Layer of debris that only collides with static objects.</summary>
    public int StaticOnlyCollisionLayer;

    /// <summary>Layer of small debris that is simulated on clients.</summary>
    public int ClientSideCollisionLayer;
    public int VehicleLayer;

    /// <summary>Layer of objects that laser weapons can destroy.</summary>
    public int DestructibleLayer;

    /// <summary>Minimum speed in metres per second at which vehicles kill characters.</summary>
    public float MinDeadlyVelocityForVehicles = 1;

    /// <summary>Layers of static objects.</summary>
    public LayerMask StaticCollisionLayer;

    /// <summary>Layers that laser weapons hit.</summary>
    public LayerMask LaserWeaponCastMask;

    /// <summary>Layers that stop laser weapons.</summary>
    public LayerMask LaserWeaponBlockingMask;
    public ObjectLimitsData SceneObjectLimits = new();
    public ClientSideOptimizationData ClientOptimizations = new();

    /// <summary>One row per vehicle class, one column per fragility class.</summary>
    public ReactionType[] DestructiblesReactions = [];

    private static readonly int FragilityClasses = Enum.GetValues<FragilityClass>().Length;

    public ReactionType GetReactionType(VehicleClass vehicle, FragilityClass fragility) =>
        DestructiblesReactions[(int)vehicle * FragilityClasses + (int)fragility];

    IEnumerable<string> IChecked.Check()
    {
        int wanted = Enum.GetValues<VehicleClass>().Length * FragilityClasses;
        if (DestructiblesReactions.Length != wanted)
            yield return $"destructiblesReactions has {DestructiblesReactions.Length} entries instead of {wanted}";
    }
}
