namespace Game;

/// <summary>What breaks what, and the layers that debris, items and shots of light share.</summary>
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
        /// <summary>The vehicle bounces off.</summary>
        Hit,

        /// <summary>The vehicle breaks through.</summary>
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
        /// <summary>After which debris meets nothing but the ground.</summary>
        public int SecondsBeforeForcingStaticPhysics;

        /// <summary>After which it is laid down.</summary>
        public int SecondsToDropObjectsToGround;
    }

    /// <summary>The layer of debris that comes to rest.</summary>
    public int StaticOnlyCollisionLayer;

    /// <summary>The layer of small debris.</summary>
    public int ClientSideCollisionLayer;
    public int VehicleLayer;

    /// <summary>The layer of what shots of light break.</summary>
    public int DestructibleLayer;

    /// <summary>Metres a second from which a vehicle kills whom it hits.</summary>
    public float MinDeadlyVelocityForVehicles = 1;

    /// <summary>What stands for good.</summary>
    public LayerMask StaticCollisionLayer;

    /// <summary>What shots of light meet.</summary>
    public LayerMask LaserWeaponCastMask;

    /// <summary>What stops them.</summary>
    public LayerMask LaserWeaponBlockingMask;
    public ObjectLimitsData SceneObjectLimits = new();
    public ClientSideOptimizationData ClientOptimizations = new();

    /// <summary>A row a vehicle class, a column a fragility class.</summary>
    public ReactionType[] DestructiblesReactions = [];

    private static readonly int s_fragilityClasses = Enum.GetValues<FragilityClass>().Length;

    public ReactionType GetReactionType(VehicleClass vehicle, FragilityClass fragility) =>
        DestructiblesReactions[(int)vehicle * s_fragilityClasses + (int)fragility];

    IEnumerable<string> IChecked.Check()
    {
        int wanted = Enum.GetValues<VehicleClass>().Length * s_fragilityClasses;
        if (DestructiblesReactions.Length != wanted)
            yield return $"destructiblesReactions has {DestructiblesReactions.Length} entries instead of {wanted}";
    }
}
