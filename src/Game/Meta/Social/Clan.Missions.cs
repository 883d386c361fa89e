using Game.Meta;
using State = Game.Meta.Clan.ClanMission.State;

namespace Game;

// Clan missions, to which members send their heroes.
public static partial class Clan
{
    private static DateTime? _firtGetMyClanMissionsTime;
    private static DateTime? _lastGetMyClanMissionsTime;

    public static ClanMission? GetClanMission(ClanMissionId id) =>
        _clanMissions.Find(mission => mission.id == id);

    public static State GetClanMissionState(ClanMissionId id) => GetClanMission(id)?.state ?? default;

    public static int GetClanMissionRequiredProgress(ClanMissionId id) =>
        GetClanMission(id)?.requiredProgress ?? 0;

    public static int GetClanMissionProgress(ClanMissionId id) => GetClanMission(id)?.progress ?? 0;

    public static long GetClanMissionCompletionTimeout(ClanMissionId id) =>
        GetClanMission(id)?.completionTimeout ?? 0;

    public static DateTime GetClanMissionCompletionTime(ClanMissionId id) =>
        GetClanMission(id)?.completionTime ?? default;

    public static DateTime GetClanMissionInitTime(ClanMissionId id) =>
        GetClanMission(id)?.initTime ?? default;

    public static uint GetClanMissionUsedDoublers(ClanMissionId id) => GetClanMission(id)?.usedDoublers ?? 0;

    /// <summary>True if a reward can be claimed.</summary>
    public static bool HasReadyClanMissions() =>
        _clanMissions.Exists(mission => mission.state == State.Ready);

    /// <summary>Missions that exist in the catalogue.</summary>
    public static List<ClanMissionData> GetClanMissions() =>
        [
            .. _clanMissions
                .Select(mission => QuestsConfig.Instance.GetClanMission(mission.id))
                .OfType<ClanMissionData>(),
        ];

    public static void MarkClanMissionsAsNotNew()
    {
        HasNewClanMissions = false;
        onChanged?.Invoke();
    }

    /// <summary>True if the known state of the missions has expired.</summary>
    public static bool ShouldUpdateMissions()
    {
        DateTime now = Now;
        if (now > MissionsExpirationTime)
            return true;
        foreach (ClanMission mission in _clanMissions)
            if (mission.state == State.HasHeroes && mission.completionTime < now)
                return true;
        return false;
    }

    /// <summary>
    /// Updates the request timers. No request is needed, because the server sends missions as events.
    /// </summary>
    public static void GetMyClanMissions(bool force)
    {
        DateTime now = Now;
        ClansConfig config = ClansConfig.Instance;
        if (
            !force
            && (
                _lastGetMyClanMissionsTime is { } last
                    && (now - last).TotalSeconds <= config.clanMissionsUpdateInterval
                || _firtGetMyClanMissionsTime is { } first
                    && (now - first).TotalSeconds >= config.clanMissionsUpdateTimeout
            )
        )
            return;
        _firtGetMyClanMissionsTime = _lastGetMyClanMissionsTime = now;
    }

    public static void ResetGetMyClanMissionsTime() => _firtGetMyClanMissionsTime = null;

    public static void SendHeroToClanMission(
        HeroId heroId,
        ClanMissionId missionId,
        Action? success,
        Action<SendHeroToClanMissionRequest.ResultType?>? failure
    ) =>
        Ask(
            new SendHeroToClanMissionRequest { heroId = heroId, missionId = missionId },
            success,
            failure,
            () => Analytics.SendHeroToClanMission(heroId, missionId)
        );

    public static void TakeHeroFromClanMission(
        HeroId heroId,
        ClanMissionId missionId,
        Action? success,
        Action? failure
    ) =>
        ServerConnection.Ask(
            new TakeHeroFromClanMissionRequest { heroId = heroId, missionId = missionId },
            answer =>
            {
                Init(answer.clan, answer.membershipVersion, true);
                Account.Instance.Init(answer.account, true);
                Analytics.TakeHeroFromClanMission(heroId, missionId);
                success?.Invoke();
            },
            failure
        );

    public static void ClaimClanMissionReward(
        ClanMissionId missionId,
        Action? success,
        Action<ClaimClanMissionRewardRequest.ResultType?>? failure
    ) => Ask(new ClaimClanMissionRewardRequest { missionId = missionId }, success, failure);

    /// <summary>Ends a hero's rest after a mission, for currency.</summary>
    public static void WakeUpHero(
        HeroId heroId,
        Action? success,
        Action<WakeUpHeroRequest.ResultType?>? failure
    ) =>
        ServerConnection.Ask(
            new WakeUpHeroRequest { heroId = heroId },
            answer =>
            {
                Account.Instance.Init(answer.account, true);
                End(answer.result, success, failure);
            },
            () => failure?.Invoke(null)
        );
}
