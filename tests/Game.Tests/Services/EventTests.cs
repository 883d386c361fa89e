/*
 * Checks which analytics events reach the services, and with which parameter names in which order.
 * Two recorders stand in for the services; field initializers run before the base constructor, so
 * they are in place when the base class sets up the match, and Dispose takes them out again. The
 * first test sends events through DevToDevManager or ScreenReports and compares each recorded
 * event with a line of the form "Name: parameter parameter". The second reads the values of an
 * upgrade event from the AppMetrica recorder.
 */
using KNet;

namespace Game.Tests.Services;

/// <summary>Analytics events of a battle and its screens, with the parameters that the services expect.</summary>
public sealed class EventTests : QuayTest
{
    /// <summary>
    /// Place is only a tail that kill, assist and ability events share, so it has no event name.
    /// Upgrade is a whole line, because hero and weapon upgrades must look the same. Spawn is a
    /// head with two endings: the first spawn adds BattleIDHash, later ones add BattleTotal
    /// instead.
    /// </summary>
    private const string Place =
            "FPS Ping BattleIDMs Location X Location Y Location Z TimeSinceStartup BattleTotal",
        Upgrade =
            "Upgrade: Level BattleTotal Hero TypeGeneral TypeSpecific LevelNew Currency Delta ResultAmount "
            + "Currency02 Delta02 ResultAmount02 TimeSinceStartup",
        Spawn = "CharacterSpawn: CharacterID FPS RawFPS Ping RawPing BattleIDTemp1";

    // Installed before the match starts, because that connects the services.
    private readonly AnalyticsRecorder _devToDev = AnalyticsRecorder.Install<DevToDevManager>(),
        _appMetrica = AnalyticsRecorder.Install<AppMetricaManager>();

    /// <summary>
    /// Remove is told only the service type, so each Install above needs its own Remove here, or
    /// the recorder would stay for the next test.
    /// </summary>
    public override void Dispose()
    {
        AnalyticsRecorder.Remove<DevToDevManager>();
        AnalyticsRecorder.Remove<AppMetricaManager>();
        base.Dispose();
    }

    [Fact]
    public void Every_event_has_its_parameters_in_order()
    {
        DevToDevManager events = DevToDevManager.Instance;
        HeroData hero = GameDataConfig.Instance.heroes[0];
        WeaponData weapon = GameDataConfig.Instance.GetWeapon(hero.firstWeapon)!;
        ImpactDealer dealer = new(_owner, null, default);
        (Action Send, string Expected)[] cases =
        [
            (() => events.AddTutorialMetric("Gate"), "Tutorial-Gate: FPS RawFPS TimeSinceStartup"),
            (
                () => events.AddRewardMetricForPatches(5, true),
                "Reward: Level BattleTotal TypeGeneral TypeSpecific MapType Delta ResultAmount CurrencyType Currency "
                    + "TimeSinceStartup Exp VictoryPoints"
            ),
            (() => events.AddRewardMetricHeroUpgrade(hero, new()), Upgrade),
            (() => events.AddRewardMetricWeaponUpgrade(weapon, new()), Upgrade),
            (
                () => events.AddMicroachievementsMetric(new(), [(new PatchData(), 2)]),
                "Microachievement: Type Amount Gold Exp VictoryPoints Stars Level BattleTotal League BattleIDMs "
                    + "TimeSinceStartup"
            ),
            (
                () => events.AddVehicleActionMetric(1, "Truck", "Enter", default),
                "VehicleAction: CharacterID VehicleId VehicleAction FPS Ping BattleIDMs LocationX LocationY LocationZ "
                    + "TimeSinceStartup BattleTotal"
            ),
            (
                () => events.AddVanityActionMetric(true, default, "Hat", hero.id),
                "VanityAction: VanityType ActionType VanityName Hero Level BattleTotal TimeSinceStartup"
            ),
            (
                () => events.AddOfferPopupMetric(default, true),
                "OfferPopup: Type Action TimeSinceStartup Level BattleTotal League"
            ),
            (
                () => events.AddPrematchDisconnectMetric("Back"),
                "PrematchDisconnect: BattleIDMs DisconnectType"
            ),
            (
                () => events.AddEquipMetric("Equip", "Vest", "Mira"),
                "EquipmentInteraction: Level BattleTotal ActionType EquipmentType Hero TimeSinceStartup"
            ),
            (
                () => events.AddPlayerKillMetric(_enemy, dealer),
                "PlayerKill: TargetId TargetCharacterID PlayerCharacterID Source " + Place
            ),
            (
                () => events.AddPlayerAssistMetric(_enemy, dealer, _friend),
                "PlayerAssist: TargetId TargetCharacterID KillerID KillerCharacterID KillSource PlayerCharacterID "
                    + Place
            ),
            (
                () => events.AddAbilityActionMetric(_owner, new(1)),
                "AbilityAction: CharacterID AbilityID " + Place
            ),
            (
                () => ScreenReports.Spawned(0, isFirst: true),
                Spawn + " BattleIDHash BattleIDMs TimeSinceStartup"
            ),
            (
                () => ScreenReports.Spawned(0, isFirst: false),
                Spawn + " BattleIDMs TimeSinceStartup BattleTotal"
            ),
        ];
        // Drops what the setup recorded, so the empty result below speaks only of the kill sent in
        // between: outside a network match a kill isn't reported.
        _devToDev.Take();
        events.AddPlayerKillMetric(_enemy, dealer);
        Assert.Empty(_devToDev.Take());
        // The type is static and decides whether the battle events are sent. The finally block
        // sets it back to Offline even when a case fails.
        NetworkEnviroment.Type = NetworkType.Client;
        try
        {
            // The lambdas run only here, after the switch to Client. Each must record exactly one
            // event, and Take empties the record, so no case sees the event of the one before.
            foreach ((Action send, string expected) in cases)
            {
                send();
                Assert.Equal([expected], _devToDev.Take());
            }
            // The last Take left the record empty, so this kill is at index 0.
            events.AddPlayerKillMetric(_enemy, dealer);
            Assert.Equal("BOT", _devToDev.Sent[0].Data!["TargetId"]);
        }
        finally
        {
            NetworkEnviroment.Type = NetworkType.Offline;
        }
    }

    [Fact]
    public void A_hero_upgrade_is_reported_with_what_the_account_has_now()
    {
        HeroData hero = GameDataConfig.Instance.heroes[0];
        // The expected shards are those the account holds; the 10 required shards aren't
        // subtracted from them.
        ScreenReports.HeroUpgraded(hero, new() { requiredShards = 10 });
        // Earlier events may be in the record, so the newest one is read.
        Dictionary<string, object?> data = _appMetrica.Sent[^1].Data!;
        Assert.Equal(
            (Account.Instance.GetHeroLevel(hero.id), Account.Instance.GetHeroShards(hero.id)),
            (data["Level"], data["Leftover shards"])
        );
    }
}
