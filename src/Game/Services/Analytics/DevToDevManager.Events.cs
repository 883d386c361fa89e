using Game.Meta;
using KNet;

namespace Game;

// Events and their parameters.
public sealed partial class DevToDevManager
{
    private const string Bot = "BOT";

    /// <summary>Offline matches are not reported.</summary>
    private bool IsSendingBattle => IsSending && !NetworkEnviroment.IsOffline;

    private static double StatMatchId => ClientManager.Instance.GetMatchInfo()?.statMatchId ?? 0;
    private static string MatchId => ClientManager.Instance.GetMatchInfo()?.matchId ?? "";

    public void AddMetric(string eventName, Dictionary<string, object?>? parameters = null) =>
        Service?.Send(eventName, parameters);

    /// <summary>Parameters are only collected if the service is enabled.</summary>
    public void Add(string eventName, Action<Dictionary<string, object?>> collect)
    {
        if (!IsSending)
            return;
        Dictionary<string, object?> data = [];
        try
        {
            collect(data);
        }
        catch (Exception e)
        {
            AddEventDataCollectFailMetric(eventName, e);
            return;
        }
        Service!.Send(eventName, data);
    }

    public void AddEventDataCollectFailMetric(string eventName, Exception failure) =>
        ReportFailure(eventName, failure);

    private static void AddPlayer(Dictionary<string, object?> data)
    {
        data["Level"] = Account.Instance.AccountLevel;
        data["BattleTotal"] = Account.Instance.MatchesCount;
    }

    private static void AddTime(Dictionary<string, object?> data) => data["TimeSinceStartup"] = Clock.Real;

    private static string? League => Account.Instance.CurrentSubLeague.GetName();

    public void AddTutorialMetric(string step)
    {
        if (!IsSending)
            return;
        Logger.Log($"DevToDev: Metric 'Tutorial-{step}'");
        Add($"Tutorial-{step}", data =>
        {
            data["FPS"] = (double)SmoothedFps;
            data["RawFPS"] = (double)RawFps;
            AddTime(data);
        });
    }

    /// <summary>Reports the progress of the launch, in every process role.</summary>
    public static void DebugBlackScreen2(string milestone)
    {
        if (Instance.OrNull() is not { IsOn: true } manager)
            return;
        string scenes = string.Concat(Scenes.Loaded.Select(scene => scene + ";"));
        manager.AddMetric(
            "BlackScreen2",
            new()
            {
                ["EventName"] = milestone,
                ["LoadedScenes"] = scenes,
                ["FPS"] = (double)manager.SmoothedFps,
                ["RawFPS"] = (double)manager.RawFps,
                ["TimeSinceStartup"] = Clock.Real,
            }
        );
        Logger.LogFormat(
            "BlackScreen2: EventName:'{0}', TimeSinceStartup:{1}, FPS:{2}, LoadedScenes:'{3}'",
            milestone,
            Clock.Real,
            manager.SmoothedFps,
            scenes
        );
    }

    /// <summary>Negative values are special steps: −1 for the start, −2 for the end.</summary>
    public void SystemTutorialStep(int step) => Add("TutorialStep", data => data["Step"] = step);

    public void SystemLevelUp(int level) => Add("LevelUp", data => data["Level"] = level);

    public void AddMicroachievementsMetric(
        MatchDoneEvent result,
        IEnumerable<(PatchData Badge, int Amount)> achievements
    )
    {
        if (!IsSending)
            return;
        foreach ((PatchData patch, int count) in achievements)
            Add("Microachievement", data =>
            {
                PatchRewards rewards = patch.GetRewards(result);
                data["Type"] = patch.id.GetName();
                data["Amount"] = count;
                data["Gold"] = count * rewards.softCurrencyReward;
                data["Exp"] = count * rewards.experience;
                data["VictoryPoints"] = count * rewards.victoryChestPoints;
                data["Stars"] = count * rewards.ratingStars;
                AddPlayer(data);
                data["League"] = League;
                data["BattleIDMs"] = MatchId;
                AddTime(data);
            });
    }

    public void AddVanityActionMetric(bool equip, VanityItemType type, string name, HeroId heroId) =>
        Add("VanityAction", data =>
        {
            data["VanityType"] = $"{type}";
            data["ActionType"] = equip ? "Equip" : "Remove";
            data["VanityName"] = name;
            data["Hero"] = heroId.value < 1 ? "" : heroId.GetName();
            AddPlayer(data);
            AddTime(data);
        });

    public void AddOfferPopupMetric(ShopOfferId offerId, bool show) => Add("OfferPopup", data =>
        {
            data["Type"] = offerId.GetName();
            data["Action"] = show ? "Show" : "Close";
            AddTime(data);
            AddPlayer(data);
            data["League"] = League;
        });

    public void AddPrematchDisconnectMetric(string disconnectType) => Add("PrematchDisconnect", data =>
        {
            data["BattleIDMs"] = StatMatchId;
            data["DisconnectType"] = disconnectType;
        });

    public void AddEquipMetric(string action, string equipmentType, string hero) =>
        Add("EquipmentInteraction", data =>
        {
            AddPlayer(data);
            data["ActionType"] = action;
            data["EquipmentType"] = equipmentType;
            data["Hero"] = hero;
            AddTime(data);
        });

    // The next four methods are called during a battle, so they allocate nothing unless the service is enabled.

    public void AddVehicleActionMetric(int heroId, string vehicleName, string action, Vector3 position)
    {
        if (IsSending)
            SendVehicle(heroId, vehicleName, action, position);
    }

    public void AddPlayerKillMetric(Character victim, ImpactDealer dealer)
    {
        if (IsSendingBattle)
            SendKill(victim, dealer);
    }

    public void AddPlayerAssistMetric(Character victim, ImpactDealer dealer, Character assistant)
    {
        if (IsSendingBattle)
            SendAssist(victim, dealer, assistant);
    }

    public void AddAbilityActionMetric(Character character, AbilityId ability)
    {
        if (IsSendingBattle)
            SendAbility(character, ability);
    }

    private void AddConditions(Dictionary<string, object?> data)
    {
        data["FPS"] = (double)SmoothedFps;
        data["Ping"] = (double)SmoothedPing;
    }

    private static void AddPlace(Dictionary<string, object?> data, Vector3 place)
    {
        data["Location X"] = (double)place.X;
        data["Location Y"] = (double)place.Y;
        data["Location Z"] = (double)place.Z;
        AddTime(data);
        data["BattleTotal"] = Account.Instance.MatchesCount;
    }

    private static string PlayerOf(Character character) =>
        character.battleLogic.isBot ? Bot : character.Player?.id ?? Bot;

    private static string? HeroOf(Character character) => new HeroId(character.GetHeroId()).GetName();

    private static string SourceOf(ImpactDealer dealer) =>
        dealer.character.OrNull()?.weapon.ActiveWeapon.OrNull()?.Object.Name
        ?? dealer.vehicle.OrNull()?.Object.Name
        ?? "Other";

    /// <summary>Removes the suffix that copies of an object get.</summary>
    internal static string VehicleName(string name)
    {
        name = name.Replace("(Clone)", "");
        int copy = name.IndexOf(" (", StringComparison.Ordinal);
        return copy > 0 ? name[..copy] : name;
    }

    private void SendVehicle(int heroId, string vehicleName, string action, Vector3 position) =>
        Add("VehicleAction", data =>
        {
            data["CharacterID"] = new HeroId(heroId).GetName();
            data["VehicleId"] = VehicleName(vehicleName);
            data["VehicleAction"] = action;
            AddConditions(data);
            data["BattleIDMs"] = StatMatchId;
            data["LocationX"] = (double)position.X;
            data["LocationY"] = (double)position.Y;
            data["LocationZ"] = (double)position.Z;
            AddTime(data);
            data["BattleTotal"] = Account.Instance.MatchesCount;
        });

    private void SendKill(Character victim, ImpactDealer dealer) => Add("PlayerKill", data =>
        {
            Character? killer = dealer.character.OrNull();
            data["TargetId"] = PlayerOf(victim);
            data["TargetCharacterID"] = HeroOf(victim);
            data["PlayerCharacterID"] = killer == null ? "None" : HeroOf(killer);
            data["Source"] = SourceOf(dealer);
            AddConditions(data);
            data["BattleIDMs"] = MatchId;
            AddPlace(data, killer?.Object.Position ?? default);
        });

    private void SendAssist(Character victim, ImpactDealer dealer, Character assistant) =>
        Add("PlayerAssist", data =>
        {
            Character? killer = dealer.character.OrNull();
            data["TargetId"] = PlayerOf(victim);
            data["TargetCharacterID"] = victim.battleLogic.isBot ? Bot : HeroOf(victim);
            data["KillerID"] = killer == null ? "None" : PlayerOf(killer);
            data["KillerCharacterID"] =
                killer == null ? "None"
                : killer.battleLogic.isBot ? Bot
                : HeroOf(killer);
            data["KillSource"] = SourceOf(dealer);
            data["PlayerCharacterID"] = HeroOf(assistant);
            AddConditions(data);
            data["BattleIDMs"] = MatchId;
            AddPlace(data, assistant.Object.Position);
        });

    private void SendAbility(Character character, AbilityId ability) => Add("AbilityAction", data =>
        {
            data["CharacterID"] = PlayerOf(character);
            data["AbilityID"] = ability.value;
            AddConditions(data);
            data["BattleIDMs"] = MatchId;
            AddPlace(data, character.Object.Position);
        });

    public void CheckMetric_DebugOnly()
    {
        Logger.Log("DevToDev: Check metric started");
        AddMetric("DevToDevDebugEventAndroid", new() { ["TestKey"] = "TestValue" });
        Logger.Log("DevToDev: Check metric completed");
    }

    public static void CheckIntegration_DebugOnly()
    {
        Logger.Log("DevToDev: Check integration started");
        OstrelManager.CheckIntegration_DebugOnly();
        Logger.Log("DevToDev: Check integration completed");
    }
}
