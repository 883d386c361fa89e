/*
 * Feeds scripted input to the vehicle passed to SetVehicle: full speed ahead, then the brake, then
 * nothing.
 */
using KNet;

namespace Game.VehicleSpawner;

/// <summary>Moves a new vehicle out of its spawn point.</summary>
public sealed class VehicleSpawnerAnimation : FastBehaviour
{
    public Vehicle? vehicle;

    // Seconds since the start.
    [Authored]
    public float forwardMovementTime = 3;

    /// <summary>
    /// Counted from the start, not from the end of the movement: with the defaults of 3 and 4 the
    /// brake phase lasts one second.
    /// </summary>
    [Authored]
    public float stopTimeAfterMovement = 4;

    public float animationTimer;

    protected override void OnWake()
    {
        base.OnWake();
        if (!NetworkEnviroment.IsClient)
            AddEvent(EventType.OnFixedUpdate);
    }

    /// <summary>
    /// Restarts the sequence; null ends it.
    /// </summary>
    public void SetVehicle(Vehicle? vehicle) => (this.vehicle, animationTimer) = (vehicle, 0);

    protected internal override void OnFixedUpdateEvent()
    {
        if (!vehicle.Exists())
            return;
        animationTimer += Clock.Step;
        // After the second phase no input is sent, and the controller keeps the braking input
        // until someone else replaces it.
        if (animationTimer <= forwardMovementTime)
            vehicle.Controller.ApplyInput(1, 0, false);
        else if (animationTimer < stopTimeAfterMovement)
            vehicle.Controller.ApplyInput(0, 0, true);
    }
}
