using Game.Meta;

namespace Game;

// What isn't done at once is asked of the office on this device.
public sealed partial class OfflineAccount
{
    protected override void Ask<T>(AbstractRequest<T> request, Action<T> answered, Action? failed)
    {
        Meta.Account record = ToRecord();
        if (new OfflineOffice(record).TryAnswer(request))
            answered((T)request.GetResponse());
        else
            base.Ask(request, answered, failed);
    }

    /// <summary>Time has passed since the last visit.</summary>
    protected override void Begin() => Visit(office => office.Renew());

    /// <summary>For what changes nothing but quests, medals, leagues and what runs out.</summary>
    private void Visit(Action<OfflineOffice> visit)
    {
        Meta.Account record = ToRecord();
        visit(new(record));
        InitQuests(record);
        InitLeague(record);
        InitMedals(record);
        InitOffers(record);
        stored._hasPremium = record.hasPremium;
    }

    /// <summary>Pays for a match that has just ended, and gives new quests where old ones are done.</summary>
    /// <returns>What a server would tell.</returns>
    public MatchDoneEvent FinishMatch(BattleManager battle)
    {
        MatchDoneEvent result = new OfflineOffice(ToRecord()).FinishMatch(battle, before: ToRecord());
        WinStreak = result.winners == result.team ? WinStreak + 1 : 0;
        MatchDoneEvent.LatestMatchResult = result;
        Init(result.account, true);
        return result;
    }
}
