/*
 * Asks to give a clan member another role.
 */
namespace Game.Meta;

public sealed class ChangeClanMemberRoleRequest()
    : AbstractRequest<ChangeClanMemberRoleRequest.Response>(RequestType.ChangeClanMemberRole)
{
    public enum ResultType
    {
        Success,
        NotPermitted,
    }

    public sealed class Response : ClanResponse<ResultType>
    {
        /// <summary>
        /// ClanResponse handles the result before asking this, so a refusal ends after its one
        /// byte, without version or clan.
        /// </summary>
        protected override bool HasClan => result == ResultType.Success;
    }

    public string memberId = "";
    public ClanMember.Role role;

    public override void List(Wire w)
    {
        w.Str(ref memberId);
        w.Enum(ref role);
    }
}
