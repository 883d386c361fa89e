namespace Game.Meta;

public sealed class GetMyClanMissionsRequest()
    : AbstractRequest<EmptyResponse>(RequestType.GetMyClanMissions);
