namespace Game.Meta;

public sealed class ChooseSocialAccountRequest()
    : AbstractRequest<EmptyResponse>(RequestType.ChooseSocialAccount)
{
    public string deviceId = "";
    public string socialId = "";

    public override void List(Wire w)
    {
        w.Str(ref deviceId);
        w.Str(ref socialId);
    }
}
