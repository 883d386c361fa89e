namespace Game.Meta;

/// <summary>The clan itself comes as an event.</summary>
public sealed class GetMyClanRequest() : AbstractRequest<EmptyResponse>(RequestType.GetMyClan);
