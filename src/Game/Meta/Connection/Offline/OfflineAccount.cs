using Game.Meta;

namespace Game;

/// <summary>
/// The account of a game without a server. It changes like any other, by requests and the records that answer them; the
/// answers come from the <see cref="OfflineServer"/> on this device, and at once.
/// </summary>
public sealed partial class OfflineAccount : Account
{
    public override bool SpendsShards => false;

    /// <summary>Heroes cost nothing here. Their shards stay, so a level asks for those of all before it too.</summary>
    public override HeroData.UpgradeData? GetHeroUpgrade(HeroData hero, int level) =>
        base.GetHeroUpgrade(hero, level)
            ?.WithPrice(hero.upgrades.Take(level + 1).Sum(step => step.requiredShards), softCurrency: 0);

    /// <summary>Secondary weapons can be upgraded, too.</summary>
    public override void BuyWeapon(
        WeaponId weaponId,
        HeroId ownerHeroId,
        PriceType priceType,
        int price,
        int shards,
        Action? success,
        Action<BuyResultType?>? failure,
        bool isRecommendation = false
    ) => BuyNextLevel(weaponId, ownerHeroId, priceType, price, shards, success, failure, isRecommendation);

    /// <summary>Keeps the weapons and abilities that were chosen, not only those of the hero.</summary>
    public override void UpdatePresets(
        int activePreset,
        List<Preset> presets,
        Action? success,
        Action<UpdatePresetsRequest.ResultType?>? failure
    ) =>
        Ask(
            new UpdatePresetsRequest { activePreset = activePreset, presets = [.. presets] },
            answer =>
            {
                LocalSettings.Instance.ActivePreset = answer.account.activePreset;
                Init(answer.account, false);
                Finish(success);
            },
            null
        );

    protected override void Ask<T>(AbstractRequest<T> request, Action<T> answered, Action? failed)
    {
        if (new OfflineServer(ToRecord()).TryAnswer(request))
            answered((T)request.GetResponse());
        else
            base.Ask(request, answered, failed);
    }

    /// <summary>Time has passed since the last visit.</summary>
    protected override void Begin()
    {
        Meta.Account record = ToRecord();
        OfflineServer server = new(record);
        if (_countsWornItems)
            server.TakeWornItemsFromStock();
        server.Renew();
        Init(record, false);
    }

    /// <summary>Pays for a match that has just ended, and gives new quests where old ones are done.</summary>
    /// <returns>What a server would tell.</returns>
    public MatchDoneEvent FinishMatch(BattleManager battle)
    {
        MatchDoneEvent result = new OfflineServer(ToRecord()).FinishMatch(battle, before: ToRecord());
        WinStreak = result.winners == result.team ? WinStreak + 1 : 0;
        MatchDoneEvent.LatestMatchResult = result;
        Init(result.account, true);
        return result;
    }
}
