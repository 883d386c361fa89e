/*
 * Takes a moment for a perk's owner; calling it changes nothing.
 */
namespace Game;

public partial class Perk
{
    [Pending("takes effect when the moment is one of its own")]
    public void ApplyPerk(Character owner, PerkActivationType type) { }
}
