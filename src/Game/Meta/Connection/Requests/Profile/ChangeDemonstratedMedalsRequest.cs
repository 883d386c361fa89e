namespace Game.Meta;

public sealed class ChangeDemonstratedMedalsRequest()
    : AbstractRequest<AccountResponse>(RequestType.ChangeDemonstratedMedals)
{
    public MedalId medal1;
    public MedalId medal2;
    public MedalId medal3;

    public override void List(Wire w)
    {
        w.Id(ref medal1);
        w.Id(ref medal2);
        w.Id(ref medal3);
    }
}
