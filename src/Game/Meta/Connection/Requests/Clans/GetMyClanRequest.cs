namespace Game.Meta;

/// <summary>The server sends the clan itself as an event.</summary>
public sealed class GetMyClanRequest() : AbstractRequest<EmptyResponse>(RequestType.GetMyClan);
