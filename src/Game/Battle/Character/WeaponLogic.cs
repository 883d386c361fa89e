/*
 * Keeps the main and secondary weapon and the synchronised record that selects between them, so a
 * change of the flag in sync switches the weapon with no further call.
 */
using KNet;

namespace Game.CharacterLogic;

/// <summary>The character's weapons.</summary>
public sealed class WeaponLogic : AbstractLogic
{
    public SyncData sync;

    public AbstractWeapon? PrimaryWeapon { get; private set; }
    public AbstractWeapon? SecondaryWeapon { get; private set; }

    /// <summary>
    /// Computed at each read; null if the selected slot is empty, with no fallback to the other.
    /// </summary>
    public AbstractWeapon? ActiveWeapon => sync.isSecondaryWeaponSelected ? SecondaryWeapon : PrimaryWeapon;

    public struct SyncData : IRecord
    {
        public AbstractWeapon? currentMainWeapon;
        public bool isSecondaryWeaponSelected;
        public bool isMainWeaponSpined;

        public void List(Fields f)
        {
            f.OptionalObject(ref currentMainWeapon);
            f.Bool(ref isSecondaryWeaponSelected);
            f.Bool(ref isMainWeaponSpined);
        }
    }
}
