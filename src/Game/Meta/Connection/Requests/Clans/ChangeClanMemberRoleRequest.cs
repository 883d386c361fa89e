namespace Game.Meta;

public sealed class ChangeClanMemberRoleRequest()
    : AbstractRequest<ChangeClanMemberRoleRequest.Response>(RequestType.ChangeClanMemberRole)
{
    public enum ResultType
    {
        Success,
        NotPermitted,
    }

    public sealed class Response : AbstractResponse
    {
        public ResultType result;
        public uint membershipVersion;
        public Clan? clan;

        public override void List(Wire w)
        {
            w.Enum(ref result);
            if (result != ResultType.Success)
                return;
            w.U32(ref membershipVersion);
            w.Optional(ref clan);
        }
    }

    public string memberId = "";
    public ClanMember.Role role;

    public override void List(Wire w)
    {
        w.Str(ref memberId);
        w.Enum(ref role);
    }
}
