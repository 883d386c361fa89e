/*
 * Turns the physics callbacks of a volume into runs of tutorial steps, if the collider belongs to
 * the local character and it travels in the required way. Enter and stay run the list of the base
 * class, exit runs its own. They share the fired flag, so a one-shot trigger that has fired on
 * enter does nothing on exit.
 */
namespace Game;

/// <summary>Fires when the player enters a volume, stays there or leaves it.</summary>
public sealed class TutorialTrigger : TutorialTriggerBase
{
    [Authored]
    private bool _triggerOnEnter = true;

    [Authored]
    private bool _triggerOnStay;

    [Authored]
    private bool _triggerOnExit;

    [Authored]
    private List<Impact> _exitImpacts = [];

    [Authored]
    private TravelMode _travelMode;

    /// <summary>How the player has to move for the trigger to fire.</summary>
    public enum TravelMode
    {
        Any,
        OnFoot,
        InVehicle,
        Upright,
    }

    protected override void OnTriggerEnter(Collider other)
    {
        if (_triggerOnEnter && IsExpected(other))
            Execute();
    }

    protected override void OnTriggerStay(Collider other)
    {
        // Stay is reported repeatedly, so the flags are tested before the character lookup.
        if (_triggerOnStay && !(_oneShot && _fired) && IsExpected(other))
            Execute();
    }

    protected override void OnTriggerExit(Collider other)
    {
        if (_triggerOnExit && IsExpected(other))
            Execute(_exitImpacts);
    }

    /// <summary>
    /// Upright checks only crouching, so a player in a vehicle can pass it too.
    /// </summary>
    private bool IsExpected(Collider other) =>
        FindLocalCharacter(other) is { } player
        && _travelMode switch
        {
            TravelMode.OnFoot => !player.CurrentControllable.Exists(),
            TravelMode.InVehicle => player.CurrentControllable.Exists(),
            TravelMode.Upright => !player.movement.sync.isCrouching,
            _ => true,
        };
}
