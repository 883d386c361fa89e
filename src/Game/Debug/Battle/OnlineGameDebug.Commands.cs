/*
 * Runs debug commands on the server and reports the results to developers.
 * HandleDebugMessage_Server answers pings from any client and passes other commands to
 * ExecDebugCmd only if MayCommand agrees; the command's text then selects the action. Results go
 * either straight to the sender or as log lines to the subscribers, so commands of the second kind
 * subscribe the sender first. ShowLocalZombies instead runs on the client and tests the zombies in
 * its own scene, for comparison with show_zombies.
 */
using System.Globalization;
using AssetBundles;

namespace Game;

// Commands that the server accepts.
public sealed partial class OnlineGameDebug
{
    private static readonly Vector3 Above = new(0, 3, 0);

    /// <summary>Requires a development build and a player who is listed as developer in the settings.</summary>
    private static bool MayCommand(string playerId) =>
        VersionsConfig.Instance.isDevelopmentVersion && DebugConfig.Instance.developerIds.Contains(playerId);

    /// <summary>Called when the server receives a debug message.</summary>
    public static void HandleDebugMessage_Server(DebugMessage msg, string playerId)
    {
        // Any client may measure its ping.
        if (msg.debugCmd.StartsWith(PingPrefix))
            SendResponseToClient(playerId, msg, "pong");
        else if (MayCommand(playerId))
            GetInstance().ExecDebugCmd(msg, playerId);
        else
            Logger.LogWarning($"Rejected a debug command: player {playerId} is not a developer");
    }

    private void ExecDebugCmd(DebugMessage msg, string playerId)
    {
        // Battle, player and avatar can each be null, for example between battles, so the cases
        // below have to allow for that. A command that matches no case is ignored without a reply.
        BattleManager? battle = BattleManager.Instance.OrNull();
        BattleManager.Player? player = FindPlayer(playerId);
        Character? avatar = player?.ActiveAvatar.OrNull();
        switch (msg.debugCmd)
        {
            case "receive_server_lines":
                ReceiveServerLines(playerId);
                break;
            case "finish_match":
                // The reply goes out in any case, even if there is no battle or it has already
                // finished.
                SendResponseToClient(playerId, msg, "ok finish battle");
                if (battle is { IsGameFinished: false })
                    battle.DebugFinishBattle(TeamId.GANG);
                break;
            case "spawn_zombie":
                SpawnZombie(battle, avatar);
                break;
            case "get_version":
                // Without this the sender would miss the next line, which goes only to
                // subscribers. The subscription stays, so later log lines arrive too.
                Subscribe(PlayersToReceiveDebugLog, playerId);
                SendDebugLogToInterestedPlayers("Game Version: " + GameVersionInfo.GetVersion());
                break;
            case "show_zombies":
                Subscribe(PlayersToReceiveDebugLog, playerId);
                ShowZombies(battle, playerId);
                break;
            case "test_server":
                player?.patchState.DebugAddAllPatches(2, true);
                break;
            case "add_achievements":
                player?.patchState.DebugIncrementCounter(PatchCounterId.FirstKill);
                player?.patchState.DebugIncrementCounter(PatchCounterId.KillWhenDead);
                player?.patchState.DebugIncrementCounter(PatchCounterId.VehicleKillsPerRound);
                SendResponseToClient(playerId, msg, "ok add achievs");
                break;
            case "srv-log-full":
                // With int.MaxValue the start index in SendLog is 0, so none of the returned lines
                // is cut off.
                SendLog(battle, "", int.MaxValue);
                break;
            case "srv-log-last":
                // A negative number becomes 0 and sends nothing. So does a command sent by the
                // client's overload without a parameter, which fills in "0".
                if (int.TryParse(msg.debugCmdParam, CultureInfo.InvariantCulture, out int count))
                    SendLog(battle, "", Math.Max(count, 0));
                else
                    Logger.LogWarning("srv-log-last needs a number of lines");
                break;
            case "srv-log-sub":
                SendLog(battle, msg.debugCmdParam, int.MaxValue);
                break;
            case "test-assetbundles":
                Subscribe(PlayersToReceiveDebugLog, playerId);
                Run(TestAssetBundles());
                break;
            case "assetbundles-log":
                Subscribe(PlayersToReceiveDebugLog, playerId);
                for (int i = 0; i < AssetBundleManager.log.Count; i++)
                    SendDebugLogToClients($"[AB_log_{i + 1}] {AssetBundleManager.log[i]}");
                break;
            case "debug-hp":
                Subscribe(PlayersToReceiveDebugLog, playerId);
                // The switch is static, so it applies to the whole server process; sending the
                // command again turns it back.
                Health.DebugDamageAndSkipIt = !Health.DebugDamageAndSkipIt;
                break;
            case "log-buffs":
                Subscribe(PlayersToReceiveDebugLog, playerId);
                LogBuffs(battle);
                break;
            case "toggle_ai":
                AI.DefaultBehaviour.ToggleDisableAI();
                break;
            case "respawn":
                // Takes a living avatar's health to zero; nothing here places it anew.
                if (avatar is { IsDead: false })
                    avatar.Health.SetValue(0, ImpactDealer.empty, true);
                break;
            case "use_ai":
                // The right side is evaluated only if player is not null, so it needs no check of
                // its own.
                player?.forceAiControlled = !player.forceAiControlled;
                break;
        }

        // The reply repeats the command's name. It begins with "srv-log", and by that the client
        // knows to raise OnServerLogReceived.
        void SendLog(BattleManager? from, string part, int last)
        {
            if (from?.GetServerDebugMessages(part) is not { } lines)
                return;
            // With 50 lines and last = 10 this sends the indexes 40 to 49; if last exceeds the
            // count, it starts at 0.
            for (int i = Math.Max(0, lines.Count - last); i < lines.Count; i++)
                SendResponseToClient(playerId, msg, lines[i]);
        }
    }

    private void ReceiveServerLines(string playerId)
    {
        if (PlayersToReceiveDebugLines.Contains(playerId))
            return;
        if (
            BattleManager
                .Instance.OrNull()
                ?.Players.Find(player => player.ActiveAvatar.OrNull() is { IsDead: false }) is
            { } alive
        )
        {
            // A vertical red line at the first living avatar shows the sender that lines arrive.
            // It is addressed to the player directly, because the subscription only follows below.
            Vector3 at = alive.ActiveAvatar.Object.Position;
            SendDebugLineSegmentToPlayer(playerId, at, at + new Vector3(0, 2, 0), "red");
        }
        Subscribe(PlayersToReceiveDebugLines, playerId);
    }

    private static void SpawnZombie(BattleManager? battle, Character? near)
    {
        // Needs a scavenging battle and a spawn zone in the scene; otherwise the command does
        // nothing.
        if (
            battle?.GameLogic is not ScavengingGameLogic scavenging
            || Scenes.Find<ScavengingZombieSpawnZone>() is not { } zone
        )
            return;
        // One unit up, and three ahead of the avatar if there is one: for an avatar at (10, 0, 5)
        // facing (0, 0, 1) the place is (10, 1, 8).
        Vector3 place =
            near == null
                ? zone.Object.Position + Vector3.UnitY
                : near.Object.Position + Vector3.UnitY + 3 * near.Object.Forward;
        scavenging.SpawnZombieAt(null, place, zone);
    }

    private static void ShowZombies(BattleManager? battle, string playerId)
    {
        if (battle == null)
            return;
        // Taken from the scene and not from the battle's lists, so that zombies missing from those
        // lists are found as well.
        List<Character> zombies = GetLiveZombies();
        int targets = 0;
        foreach (Character zombie in zombies)
        {
            BattleEntity entity = zombie.BattleEntity;
            // One list holds entities, the other characters. A zombie counts as a target only if
            // both contain it and its own state allows it; E1 and E2 in the log show which list
            // lacks it.
            bool isEntityEnemy = battle.GetBEnemies(TeamId.SWAT).Contains(entity);
            bool isEnemy = battle.GetEnemies(TeamId.SWAT).Contains(zombie);
            bool isTarget = CanBeTarget(zombie) && isEntityEnemy && isEnemy;
            Vector3 at = zombie.Object.Position;
            // The lines go to the sender alone, whereas the log text goes to all subscribers.
            SendDebugLineSegmentToPlayer(playerId, at, at + Above, isTarget ? "red" : "blue");
            if (isTarget)
                targets++;
            else
                SendDebugLogToInterestedPlayers(
                    $"Zombie {DescribeTarget(zombie)}; E1={isEntityEnemy}; E2={isEnemy}"
                );
        }
        SendDebugLogToInterestedPlayers(
            $"ShowZ: Num zombies: {zombies.Count}; #ok: {targets}; #fail: {zombies.Count - targets}"
        );
    }

    private static List<Character> GetLiveZombies()
    {
        List<Character> all = [];
        Scenes.FindAll(all);
        return all.FindAll(c => !c.IsDead && c.GetTeamId() == TeamId.ZOMBIE);
    }

    /// <summary>
    /// Looks only at the zombie's own state and not at the battle's lists, so that the server and a
    /// client can both use it.
    /// </summary>
    private static bool CanBeTarget(Character zombie) =>
        zombie.BattleEntity is { isTarget: true, isImmune: false } && !zombie.Health.IsImmune();

    /// <summary>
    /// A target needs FT true and both FI and FH false. If that holds and the server still rejects
    /// the zombie, the cause is in E1 or E2, which ShowZombies appends.
    /// </summary>
    private static string DescribeTarget(Character zombie) =>
        $"{zombie.Object.Name} is not a target. FT={zombie.BattleEntity.isTarget}; FI={zombie.BattleEntity.isImmune}; FH={zombie.Health.IsImmune()}";

    /// <summary>Marks the zombies that this client considers targets.</summary>
    public static void ShowLocalZombies()
    {
        foreach (Character zombie in GetLiveZombies())
        {
            bool isTarget = CanBeTarget(zombie);
            Vector3 at = zombie.Object.Position;
            // Green and magenta differ from the server's red and blue, so the two results can be
            // told apart when both are drawn.
            AddClientSideLineSegment(at, at + Above, isTarget ? new(0, 1, 0) : new(1, 0, 1));
            if (!isTarget)
                Logger.LogError("Local Zombie " + DescribeTarget(zombie));
        }
    }

    private static void LogBuffs(BattleManager? battle)
    {
        foreach (BattleManager.Player player in battle?.Players ?? [])
        {
            if (player.ActiveAvatar.OrNull() is not { } avatar)
                continue;
            SendDebugLogToInterestedPlayers(
                $"Player: {player.name}; is bot: {player.isBot}; id: {player.id}; team: {player.teamId}"
            );
            // Prints the hero from the hero data beside the one from the avatar's id, so that a
            // mismatch shows.
            SendDebugLogToInterestedPlayers(
                $" hero: {avatar.GetHeroData()?.id.GetName()}; hero by skin: {new HeroId(avatar.GetHeroId()).GetName()}"
            );
            SendDebugLogToInterestedPlayers(
                FormattableString.Invariant($" bullet dmg mult: {avatar.modificators.BulletDamageMult}")
            );
            SendDebugLogToInterestedPlayers(
                avatar.weapon.PrimaryWeapon is not ProjectileWeapon weapon
                    ? " primary weapon is not a projectile weapon"
                : weapon.GetProjectileWeaponOwner() == avatar ? " primary weapon is owned by hero"
                : " primary weapon is NOT owned by hero"
            );
        }
    }

    private static IEnumerator<Wait> TestAssetBundles()
    {
        // Text is sent before and after each wait, so the last line received tells which step did
        // not finish.
        SendDebugLogToClients("[AB] Init");
        yield return Wait.For(AssetManager.Instance.Init());
        SendDebugLogToClients("[AB] Init request OK");
        AssetBundleLoadAssetOperation<Material> loading = AssetBundleManager.LoadAssetAsync<Material>(
            "test_ground",
            "test_ground"
        );
        SendDebugLogToClients("[AB] Loading...");
        yield return Wait.Until(loading.IsDone);
        SendDebugLogToClients(
            loading.GetAsset().Exists() ? "[AB] Material Loaded!" : "[AB] Material Failed to Load!"
        );
    }
}
