using KNet;

namespace Game.CharacterLogic;

// Counts kills, assists and damage for the players' statistics.
public sealed partial class BattleLogic
{
    public override void OnDeath(Health.DeathInfo info)
    {
        ImpactDealer dealer = info.damageDealer;
        Character? killer = dealer.character.OrNull();
        if (!NetworkEnviroment.IsClient)
        {
            BattleManager battle = BattleManager.Instance;
            battle.RebuildEnemies();
            battle.Run(DisableBattleEntity());
            battle.LogKill(_c, dealer);
            if (killer != null)
                CountKill(killer, dealer, info.assists);
        }
        if (!BattleManager.IsTutorial)
            TrackDeath(killer, dealer);
        if (!NetworkEnviroment.IsServer)
            ReportDeath(killer, dealer, info.assists);
    }

    /// <summary>Dead characters can still be aimed at for a moment.</summary>
    public IEnumerator<Wait> DisableBattleEntity()
    {
        yield return Wait.Seconds(_battleEntityDisableDelay);
        // The character may have been revived during the delay.
        if (this.Exists() && _c.IsDead)
            _c.BattleEntity.IsEnabled = false;
    }

    private void CountKill(Character killer, ImpactDealer dealer, Dictionary<Character, int> assists)
    {
        BattleManager.Player? player = killer.Player;
        if (_c.GetTeamId() == TeamId.ZOMBIE)
        {
            if (player != null)
                player.CurrentStats.ZombieKills++;
            return;
        }
        if (killer.IsFriend(_c))
            return;
        if (player != null)
        {
            float distance = Vector3.Distance(killer.Object.Position, _c.Object.Position);
            player.CurrentStats.CountKill(
                dealer.damageType,
                distance > GameplayConfig.Instance.sniperKillRange
            );
            foreach (ControlPoint point in NetworkEnviroment.World.GetComponents<ControlPoint>() ?? [])
                if (
                    point.Exists()
                    && point.syncData.state != ControlPoint.State.Inactive
                    && !point.IsCapturedByAllies(_c)
                    && point.Entrance.OrNull()?.IsInside(_c) == true
                )
                    player.CurrentStats.KillsDuringControlPointDefense++;
        }
        // Who has returned as another hero since his first hit is listed as both.
        HashSet<BattleManager.Player?> counted = [];
        foreach ((Character assistant, int time) in assists)
            if (IsAssist(assistant, time, killer) && counted.Add(assistant.Player))
                CountAssist(assistant, time);
    }

    /// <summary>
    /// Whether somebody helped with a kill: a teammate of the killer who damaged the victim shortly before.
    /// </summary>
    private static bool IsAssist(Character assistant, int time, Character killer) =>
        assistant.Exists()
        && assistant.Player != killer.Player
        && assistant.IsFriend(killer)
        && GameplayConfig.Instance.assistTimeout * 1000 > NetworkEnviroment.TimeManager.CurrentTime - time;

    private void CountAssist(Character assistant, int time)
    {
        BattleManager battle = BattleManager.Instance;
        if (assistant.Player is { } player && player.teamId != _c.GetTeamId())
        {
            int now = NetworkEnviroment.TimeManager.CurrentTime;
            player.patchState.AllyKillAssist(_c, _c.Player, now - time, now);
            player.CurrentStats.Assists++;
            if (NetworkEnviroment.IsServer || player.id == Account.Instance.PlayerId)
            {
                if (battle.AssistTrigger.OrNull() is { } trigger)
                    trigger.Trigger(player.id);
                AnalyticsManager.Instance.TrackAssistInBattle();
            }
        }
        battle.LogAssist(assistant, assistant.Player, _c, _c.Player);
    }

    private void TrackDeath(Character? killer, ImpactDealer dealer)
    {
        if (
            killer is { battleLogic.isLocal: true }
            && killer.weapon.ActiveWeapon.OrNull() is { } weapon
            && dealer.weaponClass.value >= 0
        )
            AnalyticsManager.Instance.TrackKillInBattle(
                dealer.damageType,
                weapon.Class,
                isBot,
                !NetworkEnviroment.IsOffline
            );
        if (isLocal)
            AnalyticsManager.Instance.TrackDeathInBattle();
    }

    private void ReportDeath(Character? killer, ImpactDealer dealer, Dictionary<Character, int> assists)
    {
        DevToDevManager.Instance.AddPlayerKillMetric(_c, dealer);
        if (killer == null)
            return;
        foreach ((Character assistant, int time) in assists)
            if (IsAssist(assistant, time, killer))
                DevToDevManager.Instance.AddPlayerAssistMetric(_c, dealer, assistant);
    }

    private void OnHealthChangedUpdateState(Health.ChangeInfo change)
    {
        if (!change.increased)
        {
            int max = _c.Health.GetMaxValue();
            float share = max > 0 ? (float)change.delta / max : 0;
            if (_c.Player is { } victim)
                victim.CurrentStats.IncomeDamage += share;
            if (
                change.impactDealer.character.OrNull() is { Player: { } dealer } character
                && !character.IsFriend(_c)
            )
                dealer.CurrentStats.OutcomeManDamage += share;
            BattleManager.Instance.LogDamage(change.delta, _c, change.impactDealer);
        }
        BattleManager.Instance.ChangeLowHealthStatus(_c, _c.Health.IsLow());
    }
}
