using Game.AI;
using KNet;

namespace Game;

/// <summary>Teams score by kills and by carrying the money case.</summary>
public sealed class DeathmatchGameLogic : AbstractGameLogic
{
    /// <summary>Seconds. If the case changes hands faster, only the last change is announced.</summary>
    private const float AnnouncementDelay = 0.75f;

    // Distance in metres to the case above which a bot doesn't stop to fight.
    private const float ObjectiveIsNear = 7;

    /// <summary>Protects the case at the start. Used by the bots' coordinator.</summary>
    [Authored]
    public Health? ObjectProtectingCrystal;

    /// <summary>Areas in which bots wait until the case is free.</summary>
    [Authored]
    public List<Sphere> WaitZoneColliders = [];

    private Character? _moneyCaseHolder;
    private float _moneyCaseHoldTime;
    private Character? _moneyCaseHolderPrev;
    private float _moneyCaseHolderChangedTimeout;
    private TeamId _moneyCaseHolderChangedTeam = TeamId.NONE;

    private static DeathmatchSettings Settings => GameplayConfig.Instance.deathmatchSettings;

    public override LevelData.MissionType GetExpectedMissionType() => LevelData.MissionType.Deathmatch;

    public override TeamId GetWinner(List<BattleManager.Player> players) =>
        DefaultGetWinnerByScore(Settings.winScoreValue);

    public override int GetRemainingTime() => Math.Max(0, GetRegularTimeLeft());

    public override bool CanPickPickableWhileInVehicle(Character character) => false;

    public override void NotifyPlayers() =>
        Battle.SendGameModeNotification(EGameModeNotification.DeathmatchBagPickBag);

    public override void OnPlayerDeath(
        BattleManager.Player player,
        Character? killer,
        BattleManager.Player? killerPlayer
    ) => ScoreKill(player, killerPlayer, Settings.scorePerDeath, GetScoreLimit(Settings.winScoreValue));

    protected override void UpdateBattleState(float timeDelta)
    {
        UpdateHolder(timeDelta);
        if (_moneyCaseHolder != null)
            PayHolder(_moneyCaseHolder);
        if (!NetworkEnviroment.IsClient)
            AnnounceHolder(timeDelta);
    }

    private void UpdateHolder(float timeDelta)
    {
        Character? holder = null;
        foreach (Character character in Battle.Characters)
            if (character.Exists() && character.picker?.GetItem(PickableItemType.MoneyCase) != null)
                holder = character;
        _moneyCaseHoldTime =
            holder != null && holder == _moneyCaseHolder ? _moneyCaseHoldTime + timeDelta : 0;
        _moneyCaseHolder = holder;
    }

    private void PayHolder(Character holder)
    {
        while (_moneyCaseHoldTime > Settings.moneyCaseTickInterval)
        {
            _moneyCaseHoldTime -= Settings.moneyCaseTickInterval;
            int score = Settings.scorePerMoneyCaseTick;
            Battle.AddScore(holder.GetTeamId(), score, -1);
            if (BattleManager.GetPlayer(holder) is not { } player)
                continue;
            player.Score += score;
            player.CurrentStats.MoneyCaseScore += score;
        }
    }

    private void AnnounceHolder(float timeDelta)
    {
        if (_moneyCaseHolder != _moneyCaseHolderPrev)
        {
            _moneyCaseHolderPrev = _moneyCaseHolder;
            if (_moneyCaseHolder == null)
            {
                Battle.SendGameModeNotification(EGameModeNotification.DeathmatchBagPickBag);
                _moneyCaseHolderChangedTimeout = 0;
            }
            else
            {
                _moneyCaseHolderChangedTimeout = AnnouncementDelay;
                _moneyCaseHolderChangedTeam = _moneyCaseHolder.GetTeamId();
            }
        }
        if (_moneyCaseHolder == null || _moneyCaseHolderChangedTimeout <= 0)
            return;
        _moneyCaseHolderChangedTimeout -= timeDelta;
        if (_moneyCaseHolderChangedTimeout <= 0)
            Battle.SendGameModeNotification(
                EGameModeNotification.DeathmatchBagIsCarried,
                _moneyCaseHolderChangedTeam
            );
    }

    /// <summary>Also records the time for the player who carries the case at the end.</summary>
    public override void FinishBattle()
    {
        if (_moneyCaseHolder.OrNull()?.picker?.GetItem(PickableItemType.MoneyCase) is { } item)
            Battle.History.LogMoneyCaseHeld(
                _moneyCaseHolder!,
                BattleManager.GetPlayer(_moneyCaseHolder),
                Now - item.pickTime
            );
    }

    public override void UpdateAIObjective(AIContext context) =>
        GetObjective<DeathmatchBagObjectiveContext>(context).UpdateAIObjective(context, this);

    public override float ModifyActionScore(AIContext context, AIAction.Type action, float value)
    {
        if (!context.objectiveIsActive || !context.objectiveIsReachable)
            return value;
        if (action == AIAction.Type.MoveToObjectivePosition)
            return value * 5 + 1;
        bool hurries =
            action == AIAction.Type.AimAtEnemy
            && context.bagCarier.Exists()
            && context.bagCarier != context.owner
            && context.bagCarier.GetTeamId() != context.owner.GetTeamId()
            && Vector3.DistanceSquared(context.owner.Object.Position, context.objectivePosition)
                > ObjectiveIsNear * ObjectiveIsNear;
        return hurries ? 0 : value;
    }
}
