using Game.Meta;
using EquipError = Game.Meta.ChangeHeroEquipItemRequest.ChangeHeroEquipItemResultErrorType;

namespace Game;

/// <summary>
/// The account in offline mode. Like an online account it is changed by requests and the records in their responses,
/// but <see cref="OfflineServer"/> answers them immediately on this device.
/// </summary>
public sealed partial class OfflineAccount : Account
{
    public override bool SpendsShards => false;

    /// <summary>
    /// Offline, heroes cost no currency. Their shards are not spent, so a level requires the sum of all levels up to
    /// it.
    /// </summary>
    public override HeroData.UpgradeData? GetHeroUpgrade(HeroData hero, int level) =>
        base.GetHeroUpgrade(hero, level)
            ?.WithPrice(hero.upgrades.Take(level + 1).Sum(step => step.requiredShards), softCurrency: 0);

    private protected override bool CanUpgradeAnyWeapon => true;

    /// <summary>Keeps the selected weapons and abilities until the next start, instead of the hero's own.</summary>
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

    /// <summary>Also allows what the hero already wears, because an update can raise its level.</summary>
    public override bool CanEquipHeroItem(HeroId heroId, EquipItemId itemId, out EquipError error) =>
        base.CanEquipHeroItem(heroId, itemId, out error) || GetHeroEquippedItems(heroId).Contains(itemId);

    protected override void Ask<T>(AbstractRequest<T> request, Action<T> answered, Action? failed)
    {
        if (new OfflineServer(ToRecord(), _expired).TryAnswer(request))
            answered((T)request.GetResponse());
        else
            base.Ask(request, answered, failed);
    }

    /// <summary>Applies the time that has passed since the last session.</summary>
    protected override void Begin()
    {
        // The catalogue may have changed the heroes' weapons and abilities since.
        stored._presets = ReplacePresetDataWithHeroBoundItems(stored._presets);
        Meta.Account record = ToRecord();
        OfflineServer server = new(record, _expired);
        if (_countsWornItems)
            server.TakeWornItemsFromStock();
        server.Renew();
        Init(record, false);
    }

    /// <summary>Gives the rewards of a finished match, and new quests in place of completed ones.</summary>
    /// <returns>The event that an online server would send.</returns>
    public MatchDoneEvent FinishMatch(BattleManager battle)
    {
        // A season that ended during the match must not look like its result.
        Meta.Account record = ToRecord();
        new OfflineServer(record, _expired).Renew();
        Init(record, false);
        MatchDoneEvent result = new OfflineServer(ToRecord(), _expired).FinishMatch(
            battle,
            before: ToRecord()
        );
        WinStreak = result.winners == result.team ? WinStreak + 1 : 0;
        MatchDoneEvent.LatestMatchResult = result;
        Init(result.account, true);
        return result;
    }
}
