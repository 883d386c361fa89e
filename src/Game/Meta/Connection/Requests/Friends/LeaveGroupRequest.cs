namespace Game.Meta;

public sealed class LeaveGroupRequest() : AbstractRequest<EmptyResponse>(RequestType.LeaveGroup);
