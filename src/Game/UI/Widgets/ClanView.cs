/*
 * Adds a name to the avatar; the base class handles a missing emblem.
 */
namespace Game.UI2;

/// <summary>A clan's emblem and name.</summary>
public sealed class ClanView : AvatarView
{
    [Authored]
    private Text _clanName = null!;

    public void SetData(string clanName, Sprite? sprite)
    {
        SetData(sprite);
        _clanName.Value = clanName;
    }
}
