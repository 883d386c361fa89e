/*
 * Looks avatars up by id through a cached table. An unknown id leads to a second lookup with the
 * default from EmptyAccountConfig, which can also find nothing.
 */
namespace Game;

public sealed class AvatarConfig : ConfigSingleton<AvatarConfig>
{
    public AvatarData[] avatars = [];

    private readonly IdTable<AvatarData, AvatarIdEnum> _avatarsCache = new(row => row.id.value);

    /// <summary>Returns the default avatar if the id is unknown.</summary>
    public AvatarData? GetAvatar(int id) =>
        _avatarsCache.Get(id, avatars)
        ?? _avatarsCache.Get(EmptyAccountConfig.Instance.defaultAvatar.value, avatars);

    public AvatarData? GetAvatar(AvatarId id) => GetAvatar(id.value);
}
