namespace Game;

/// <summary>An analytics service.</summary>
[Pending("the service itself")]
public sealed partial class DevToDevManager : SingletonCrossSceneAutoCreate<DevToDevManager>
{
    /// <summary>Tells how far the start has come.</summary>
    public static void DebugBlackScreen2(string milestone) { }

    [Pending("reports the event")]
    public void AddPlayerKillMetric(Character victim, ImpactDealer dealer) { }

    [Pending("reports the event")]
    public void AddPlayerAssistMetric(Character victim, ImpactDealer dealer, Character assistant) { }

    [Pending("reports the event")]
    public void AddAbilityActionMetric(Character character, AbilityId ability) { }

    [Pending("reports the event")]
    public void AddVehicleActionMetric(int heroId, string vehicleId, string action, Vector3 position) { }
}
