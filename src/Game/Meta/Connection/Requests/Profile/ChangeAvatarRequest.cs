namespace Game.Meta;

public sealed class ChangeAvatarRequest() : AbstractRequest<AccountResponse>(RequestType.ChangeAvatar)
{
    public AvatarId avatarId;

    public override void List(Wire w) => w.Id(ref avatarId);
}
