/*
 * Holds ten independent button flags in a struct, whose default value means that nothing is
 * pressed.
 */
using KNet;

namespace Game;

/// <summary>The buttons pressed in one frame.</summary>
public struct PlayerActionInput : IRecord
{
    public bool firstAbilityButton;
    public bool secondAbilityButton;
    public bool contextButton;
    public bool extraContextButton;
    public bool actionButton;
    public bool crouchButton;
    public bool dashButton;
    public bool switchWeapon;
    public bool reloadWeapon;
    public bool abilitySuperShotButton;

    /// <summary>
    /// This order is the layout of the message and differs from that of the fields: actionButton
    /// comes ninth. As all are Booleans, peers with different orders would mix up buttons without
    /// an error.
    /// </summary>
    public void List(Fields f)
    {
        f.Bool(ref firstAbilityButton);
        f.Bool(ref secondAbilityButton);
        f.Bool(ref contextButton);
        f.Bool(ref extraContextButton);
        f.Bool(ref crouchButton);
        f.Bool(ref dashButton);
        f.Bool(ref switchWeapon);
        f.Bool(ref reloadWeapon);
        f.Bool(ref actionButton);
        f.Bool(ref abilitySuperShotButton);
    }
}
