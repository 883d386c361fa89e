namespace Game;

/// <summary>What breaks what.</summary>
public sealed class DestructionConfig : ConfigSingleton<DestructionConfig>
{
    public enum ReactionType
    {
        /// <summary>The vehicle bounces off.</summary>
        Hit,

        /// <summary>The vehicle breaks through.</summary>
        Overlap,
    }

    /// <summary>Metres a second from which a vehicle kills whom it hits.</summary>
    public float MinDeadlyVelocityForVehicles = 1;

    /// <summary>The layer of what shots of light break.</summary>
    public int DestructibleLayer;

    /// <summary>What else they meet.</summary>
    public LayerMask LaserWeaponCastMask;

    [Pending("looks the pair up")]
    public ReactionType GetReactionType(VehicleClass vehicle, Fragility fragility) => default;
}
