/*
 * Carries up to three explosion points from the server's copy of the component to the clients'
 * copies. SetDamagePoint collects them, Fill copies them into the message, List transfers the used
 * ones, and ApplyMessage puts them into the receiving component. The array has a fixed size, so
 * numDamagePointsForClient decides which entries count.
 */
using KNet;

namespace Game;

/// <summary>
/// Notifies clients that a prop is destroyed, with the explosion forces, so that its parts fly the same way
/// everywhere.
/// </summary>
public sealed class TriggerExplodeDestructibleObject
    : TriggerComponent<TriggerExplodeDestructibleObject.TriggerExplodeDestructibleObjectMessage>
{
    private const int MAX_DAMAGE_POINTS = 3;
    /// <summary>
    /// This and MAX_FORCE are the upper ends of the ranges in which List transfers radius and
    /// force.
    /// </summary>
    private const int MAX_RADIUS = 515;
    private const int MAX_FORCE = 16000;

    public int numDamagePointsForClient;
    public readonly DamageForceInfo[] damageForces = new DamageForceInfo[MAX_DAMAGE_POINTS];

    public struct DamageForceInfo
    {
        public Vector3 position;
        public float radius;
        public float force;
    }

    /// <summary>
    /// The count becomes the highest index set plus one. Setting just index 2 after a clear gives a
    /// count of 3, and entries 0 and 1 then count with whatever they held before. Indexes out of
    /// range are ignored.
    /// </summary>
    public void SetDamagePoint(int index, DamageForceInfo info)
    {
        if (index < 0 || index >= MAX_DAMAGE_POINTS)
            return;
        damageForces[index] = info;
        numDamagePointsForClient = Math.Max(numDamagePointsForClient, index + 1);
    }

    /// <summary>
    /// Entries keep their old values; the count alone makes them unused.
    /// </summary>
    public void ClearDamagePoints() => numDamagePointsForClient = 0;

    public void ApplyMessage(TriggerExplodeDestructibleObjectMessage msg)
    {
        numDamagePointsForClient = msg.numDamagePointsForClient;
        // Entries beyond the count keep their previous values.
        Array.Copy(msg.DamageForces, damageForces, numDamagePointsForClient);
    }

    protected override void Fill(TriggerExplodeDestructibleObjectMessage msg)
    {
        msg.numDamagePointsForClient = numDamagePointsForClient;
        Array.Copy(damageForces, msg.DamageForces, MAX_DAMAGE_POINTS);
    }

    public sealed class TriggerExplodeDestructibleObjectMessage()
        : AbstractTriggerMessage(GameMessageType.TriggerExplodeDestructibleObject)
    {
        public int numDamagePointsForClient;
        public readonly DamageForceInfo[] DamageForces = new DamageForceInfo[MAX_DAMAGE_POINTS];

        public override void List(Fields f)
        {
            // Must come before the points, because a reader needs the count to know how many
            // follow.
            f.Int(ref numDamagePointsForClient, 0, MAX_DAMAGE_POINTS);
            for (int i = 0; i < numDamagePointsForClient; i++)
            {
                // A reference, so that received values land in the array and not in a copy of the
                // struct.
                ref DamageForceInfo info = ref DamageForces[i];
                WorldBoundary min = NetworkEnviroment.Settings.MinWorldBoundary,
                    max = NetworkEnviroment.Settings.MaxWorldBoundary;
                f.Float(ref info.position.X, 6, min.x, max.x);
                f.Float(ref info.position.Y, 6, min.y, max.y);
                f.Float(ref info.position.Z, 6, min.z, max.z);
                f.Float(ref info.radius, 4, 0, MAX_RADIUS);
                f.Float(ref info.force, 4, 0, MAX_FORCE);
            }
        }
    }
}
