/*
 * Writes the text, time and avatar of one chat message into its UI elements.
 */
namespace Game.UI2;

/// <summary>A chat message.</summary>
public sealed class FriendsScreenMessage : Component
{
    [Authored]
    private Text _message = null!;

    [Authored]
    private Text _time = null!;

    [Authored]
    private Image _avatar = null!;

    public void SetMessage(string text) => _message.Value = text;

    public void SetTime(string text) => _time.Value = text;

    /// <summary>
    /// Without an avatar the sprite becomes null, so a reused card doesn't keep the previous one.
    /// </summary>
    public void SetAvatar(AvatarData? avatar) => _avatar.Sprite = avatar?.Icon;
}
