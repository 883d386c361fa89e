/*
 * Carries a dead player from death to the next life. OnPlayerDeath runs as a coroutine:
 * StartRespawnCooldown writes the respawn times into the player's syncData, the kill screen or a
 * SelectPresetMessage passes them on, and once MayRespawn agrees, Respawn picks a preset and a
 * point for HandlePlayerRespawn. The times have to be computed first, because both outputs read
 * them from syncData. GetRespawnPoint narrows down the team's points in the shared buffers
 * _respawnPoints and _sortedRespawnPoints, which the next search overwrites.
 */
using KNet;

namespace Game;

// Death and respawn. Times are in battle milliseconds.
public sealed partial class BattleManager
{
    private const int RespawnPointsCapacity = 100;

    /// <summary>Milliseconds that the respawn screen waits after the earliest respawn time.</summary>
    private const int ForcedRespawnDelay = 60000;

    /// <summary>Seconds after a new player's death until the tutorial restarts.</summary>
    private const float TutorialRestartDelay = 2.5f;

    // A raycast puts respawning characters on the ground.
    private const float GroundProbeRadius = 0.35f;
    private const float GroundProbeHeight = 20;
    private const float GroundProbeLength = 50;

    private readonly FixedSizeList<SceneObject> _respawnPoints = new(RespawnPointsCapacity);
    /// <summary>
    /// Holds the candidates while GetFarRespawnPoints clears and refills _respawnPoints, so it
    /// needs the same capacity.
    /// </summary>
    private readonly FixedSizeList<SortedRespawnPoint> _sortedRespawnPoints = new(RespawnPointsCapacity);

    private readonly record struct SortedRespawnPoint(float distance, SceneObject point)
        : IComparable<SortedRespawnPoint>
    {
        public int CompareTo(SortedRespawnPoint other) => distance.CompareTo(other.distance);
    }

    public readonly record struct RespawnPointSettings(
        SceneObject[] GangRespawnPoints,
        SceneObject[] SwatRespawnPoints
    );

    /// <summary>Handles a player's death until the respawn. The caller runs the coroutine.</summary>
    public IEnumerator<Wait> OnPlayerDeath(Player player, Character? killer, DamageType damageType)
    {
        Player? killerPlayer = GetPlayer(killer);
        if (!NetworkEnviroment.IsClient)
        {
            if (
                player.ActiveAvatar.weapon is
                { SecondaryWeapon: not null, sync.isSecondaryWeaponSelected: true }
            )
                player.CurrentStats.IsDeadWithSecondaryWeaponSelected = true;
            _gameLogic.OrNull()?.OnPlayerDeath(player, killer, killerPlayer);
        }
        if (IsTutorial)
        {
            // Nobody respawns in the tutorial: opponents die once, and the player's death restarts it.
            if (player.isBot || TutorialState != TutorialState.Start)
                yield break;
            yield return Wait.Seconds(TutorialRestartDelay);
            ClientManager.Instance.RestartTutorial(player.teamId);
            yield break;
        }

        int death = Now;
        // Comes before TryToSelectBetterHeroOnRespawn, so that the cooldown is charged to the
        // preset that was active at death, whatever that call selects.
        int minimalWait = StartRespawnCooldown(player, death);
        int earliest = death + minimalWait;
        if (NetworkEnviroment.IsServer)
            SendSelectPreset(player, killer, damageType);
        else if (NetworkEnviroment.IsOffline && player.ActiveAvatar.battleLogic.isLocal)
            ShowKillScreen(player, killer, damageType);
        if (!NetworkEnviroment.IsClient)
            player.TryToSelectBetterHeroOnRespawn();

        yield return Wait.Seconds(minimalWait * 0.001f);
        // The timed wait only covers the minimum. The loop then checks the battle clock and reads
        // the active preset and the player's wish anew each frame, so a choice made while dead
        // still counts.
        while (!MayRespawn(player, earliest))
            yield return Wait.Frame;
        if (!IsGameFinished)
            Respawn(player);
    }

    private static bool MayRespawn(Player player, int earliest)
    {
        // Nobody returns up to and including the earliest time. After it, a bot or a player who
        // asked returns at once, others when the cooldown of the currently selected preset has
        // passed. With earliest 65000 and ready 68000, that is from 65001 or from 68001.
        int ready = player.GetPresetCooldownEndTime(player.activePreset);
        return Now > earliest && (player.playerWantsRespawn || player.isBot) || Now > ready && Now > earliest;
    }

    /// <summary>
    /// Starts the cooldown of the preset, which grows with each death, and sends the player's respawn times.
    /// </summary>
    /// <returns>The minimum waiting time.</returns>
    private int StartRespawnCooldown(Player player, int death)
    {
        Player.SyncData sync = player.syncData;
        int preset = player.activePreset;
        CharacterSpawnData.Hero hero = preset < player.presets.Length ? player.presets[preset].hero : default;
        float heroCooldown = GameDataConfig.Instance.GetHero(hero.id)?.GetHeroRespawnCooldown(hero.level)
            ?? 0;
        int cooldown = RoundToTicks(heroCooldown);
        player.lastPlayerDeathTime = sync.LastPlayerDeathTime = death;
        player.playerWantsRespawn = false;
        if (preset < Player.SyncData.MaxPresets)
        {
            // The count includes this death, so the first one already adds a step: 5 seconds for
            // the hero and 1.5 per death give 6.5 seconds, then 8. Bots are counted too but keep
            // the plain hero cooldown.
            int deaths = ++sync.deathCountPerPreset[preset];
            if (!player.isBot)
                cooldown = RoundToTicks(
                    heroCooldown + deaths * GameplayConfig.Instance.NumRespawnSecondsToAddOnDeath
                );
            sync.respawnTimePerPreset[preset] = death + cooldown;
        }

        // The shortest remaining cooldown decides, with the mode's delay as the lower limit. For a
        // death at 60000, cooldowns ending at 68000 and 63000 leave 8000 and 3000, so wait is
        // 3000; a mode delay of 5 seconds raises it to 5000. Without presets, only the mode's
        // delay counts.
        int wait = player.presets.Length == 0 ? 0 : int.MaxValue;
        for (int i = 0; i < player.presets.Length; i++)
            wait = Math.Min(wait, Math.Max(0, player.GetPresetCooldownEndTime(i) - death));
        float modeDelay = GameplayConfig.Instance.GetModeSettings(MissionType)?.respawnDelay ?? 0;
        wait = Math.Max(wait, RoundToTicks(modeDelay));
        sync.RespawnButtonActivationTime = death + wait;
        sync.ForcedRespawnTime = death + wait + ForcedRespawnDelay;
        sync.SelectedPresetRespawnTime = death + cooldown;
        return wait;
    }

    /// <summary>
    /// Converts seconds to milliseconds, rounded to whole clock ticks. Other values can't be serialized.
    /// </summary>
    private static int RoundToTicks(float seconds)
    {
        int tick = NetworkEnviroment.Settings.MsInFixedUpdate;
        // Rounds up, so that a wait is not cut short: with a tick of 20, 0.05 seconds is 2.5
        // ticks, which becomes 3 ticks or 60 ms.
        return (int)MathF.Ceiling(seconds * 1000 / tick) * tick;
    }

    private void ShowKillScreen(Player player, Character? killer, DamageType damageType)
    {
        LocalPlayerState.Instance!.PlayerSyncData = player.syncData;
        ClientManager.Instance.SelectPresetTime =
            (player.syncData.ForcedRespawnTime - player.lastPlayerDeathTime) / 1000f;
        OnShowKillScreen?.Invoke(
            new(GetKillerData(killer, damageType), 0, player.activePreset, [.. player.isPresetBlocked])
        );
    }

    private SelectPresetMessage.KillerData GetKillerData(Character? killer, DamageType damageType)
    {
        // A killer without a player, such as a monster, leaves the name, id and country empty,
        // while the character itself is still passed on.
        Player? player = GetPlayer(killer);
        return new()
        {
            killer = killer,
            avatarId = player?.avatarId ?? default,
            flagId = player?.flagId ?? default,
            countryCode = player?.countryCode ?? "",
            isSecondaryWeaponSelected = killer.OrNull()?.weapon?.sync.isSecondaryWeaponSelected ?? false,
            killerName = player?.name ?? "",
            killerPlayerId = player?.id ?? "",
            damageType = damageType,
        };
    }

    /// <summary>Tells a dead player's client who the killer was and when the player can respawn.</summary>
    public void SendSelectPreset(Player player, Character? killer, DamageType damageType)
    {
        if (!NetworkEnviroment.IsServer)
            return;
        SelectPresetMessage msg = AbstractMessage.GetMessage<SelectPresetMessage>(
            GameMessageType.SelectPreset
        );
        msg.killerData = GetKillerData(GetPlayer(killer) != null ? killer : null, damageType);
        msg.activePresetIndex = player.activePreset;
        // The two arrays can differ in length. Clearing first leaves false in the slots for which
        // the player has no entry.
        Array.Clear(msg.isPresetBlocked);
        for (int i = 0; i < Math.Min(player.isPresetBlocked.Length, msg.isPresetBlocked.Length); i++)
            msg.isPresetBlocked[i] = player.isPresetBlocked[i];
        msg.syncData.Copy(player.syncData);
        NetworkEnviroment.Server.SendMessageIfSynced(msg, player.id, UDPSendType.Reliable);
    }

    private void Respawn(Player player)
    {
        // Comes first because the avatar index and the stats entry are both taken from the active
        // preset. The limit below covers a player with fewer avatars than presets: preset 2 with
        // one avatar gives index 0.
        player.SelectAvailablePresetIfNeeded();
        player.activeAvatar = Math.Min(player.activePreset, player.avatars.Length - 1);
        player.stats.Add(new() { metaPreset = player.ActiveMetaPreset });
        HandlePlayerRespawn(player.ActiveAvatar, player, GetRespawnPoint(player.teamId));
        LogRevive(player);
    }

    /// <summary>
    /// A spawn point on the ground that is far from enemies and, among those, far from team members.
    /// </summary>
    public SceneObject GetRespawnPoint(TeamId team)
    {
        SceneObject[] points = team == TeamId.GANG ? _gangRespawnsPoints : _swatRespawnsPoints;
        _respawnPoints.Clear();
        foreach (SceneObject candidate in points)
            if (_respawnPoints.Add(candidate) < 0)
                Logger.LogError("RespawnPoints buffer too small!");
        // The second call names the opposing team, so the "enemies" it avoids are this team's own
        // members. Each pass keeps a third, rounded down: 18 points become 6 and then 2, while 8
        // become 2, which the second pass leaves alone. Distance from enemies goes first and so
        // has priority.
        GetFarRespawnPoints(team);
        GetFarRespawnPoints(team == TeamId.GANG ? TeamId.SWAT : TeamId.GANG);
        if (_respawnPoints.count == 0)
            return Object;

        SceneObject point = RandomUtils.PickRandom(_respawnPoints);
        // The point's own height is discarded and the probe finds the ground again; without a hit
        // the place stays at Y = 0. The result is stored in the scene object itself, so the point
        // stays moved.
        Vector3 place = point.Position with { Y = 0 };
        Probe probe = Probe.Sphere(place + Vector3.UnitY * GroundProbeHeight, GroundProbeRadius);
        LayerMask layers = GameplayConfig.Instance.characterControllerCastLayer;
        if (Physics.Sweep(probe, -Vector3.UnitY, GroundProbeLength, layers, false, out Hit hit))
            place = hit.Point;
        point.Position = place;
        return point;
    }

    /// <summary>Keeps the third of the candidates that is farthest from the team's enemies.</summary>
    public void GetFarRespawnPoints(TeamId team)
    {
        // With so few points, all remain candidates.
        if (_respawnPoints.count < 3)
            return;
        _sortedRespawnPoints.Clear();
        for (int i = 0; i < _respawnPoints.count; i++)
        {
            SceneObject point = _respawnPoints.buffer[i];
            _sortedRespawnPoints.Add(new(GetDistanceToEnemies(point.Position, team), point));
        }
        int count = _sortedRespawnPoints.count;
        // Sorts just the filled part of the buffer. The nearest points come first, so the loop
        // below reads from the end.
        Array.Sort(_sortedRespawnPoints.buffer, 0, count);
        _respawnPoints.Clear();
        for (int i = 0; i < count / 3; i++)
            _respawnPoints.Add(_sortedRespawnPoints.buffer[count - 1 - i].point);
    }

    private float GetDistanceToEnemies(Vector3 place, TeamId team)
    {
        // Infinity remains when no living, active opponent is found. All points then tie, and the
        // caller still keeps only a third of them.
        float least = float.PositiveInfinity;
        foreach (Character character in _characters)
        {
            // A player has one character per preset, so the unselected ones have to be skipped
            // along with the dead.
            if (!character.Exists() || !character.battleLogic.sync.isActiveAvatar || character.IsDead)
                continue;
            TeamId other = character.GetTeamId();
            if (other != TeamId.ZOMBIE && other != team)
                least = Math.Min(least, Vector3.Distance(place, character.Object.Position));
        }
        return least;
    }

    public void HandlePlayerRespawn(Character character, Player? player, SceneObject point) =>
        HandlePlayerRespawn(character, player, point.Position, point.Rotation);

    /// <summary>Respawns a character.</summary>
    public void HandlePlayerRespawn(
        Character character,
        Player? player,
        Vector3 position,
        Quaternion rotation
    )
    {
        character.Object.IsActive = false;
        character.Teleport(position);
        character.Object.Rotation = rotation;
        character.Object.IsActive = true;
        if (character.GetTeamId() == TeamId.ZOMBIE)
        {
            character.Health.ReviveKilledZombie();
            character.battleLogic.sync.isActiveAvatar = true;
        }
        else
            character.Health.Revive();

        PlayerInput input = default;
        if (player != null)
        {
            // Sets one flag and clears the others, so activeAvatar must be up to date before the
            // call, as it is in Respawn.
            for (int i = 0; i < player.avatars.Length; i++)
                player.avatars[i].battleLogic.sync.isActiveAvatar = i == player.activeAvatar;
            player.ResetInput();
        }
        character.input.ModifyInput(ref input);
        character.input.ApplyInput(input);
        RebuildEnemies();
    }

    /// <summary>Used when parts of a level open or close. Returns the previous points.</summary>
    public RespawnPointSettings ReplaceRespawnPoints(SceneObject[] gang, SceneObject[] swat)
    {
        // Passing this to UseSpawnPointSettings brings the old arrays back. That method doesn't
        // turn the points; the new ones are turned here, because a respawned character takes over
        // the rotation of its point.
        RespawnPointSettings before = new(_gangRespawnsPoints, _swatRespawnsPoints);
        UseSpawnPointSettings(new(gang, swat));
        FaceMapCenter(gang);
        FaceMapCenter(swat);
        return before;
    }

    public void UseSpawnPointSettings(RespawnPointSettings settings) =>
        (_gangRespawnsPoints, _swatRespawnsPoints) = (settings.GangRespawnPoints, settings.SwatRespawnPoints);

    public void LogRevive(Player player)
    {
        if (!CanLog)
            return;
        player.patchState.Revive();
        _history.LogSpawn(player.ActiveAvatar, player);
    }
}
