using KNet;

namespace Game;

/// <summary>A team's base: bringing the enemy flag here scores, unless the team's own flag is away.</summary>
public sealed class FlagDropoffZone : FastBehaviour
{
    private static readonly List<Character> CharactersInside = [];

    public SyncData syncData;

    [Authored]
    private TeamId _teamId;

    [Authored]
    private AudioClipPlayer? _audioClipPlayer;

    /// <summary>Plays the sound of a score for everybody.</summary>
    [Authored]
    private TriggerEmptyComponent? _scoreTrigger;

    public struct SyncData
    {
        public TeamId team;

        /// <summary>A flag is being carried here.</summary>
        public bool shouldGlow;
    }

    /// <summary>Whether the character is in any of the bases.</summary>
    public static bool IsCharacterInside(Character character) => CharactersInside.Contains(character);

    public static void SetGlowTeamDropoffZone(TeamId team, bool glow)
    {
        List<FlagDropoffZone> zones = [];
        Scenes.FindAll(zones);
        if (zones.Find(zone => zone.syncData.team == team) is { } home)
            home.syncData.shouldGlow = glow;
    }

    protected override void OnWake()
    {
        base.OnWake();
        if (_scoreTrigger.Exists())
            _scoreTrigger.OnTrigger += _ => _audioClipPlayer.OrNull()?.Play();
        if (NetworkEnviroment.IsClient)
            return;
        syncData.team = _teamId;
        AddEvent(EventType.OnTriggerEnter);
        AddEvent(EventType.OnTriggerStay);
        AddEvent(EventType.OnTriggerExit);
    }

    protected override void OnDestroyed() => CharactersInside.Clear();

    protected internal override void OnTriggerEnterEvent(Collider other)
    {
        if (other.Object.GetAbove<Character>() is not { IsDead: false } character)
            return;
        CharactersInside.Add(character);
        Score(character);
    }

    /// <summary>A carrier can wait inside until his team's own flag is back.</summary>
    protected internal override void OnTriggerStayEvent(Collider other)
    {
        if (other.Object.GetAbove<Character>() is { IsDead: false } character)
            Score(character);
    }

    private void Score(Character character)
    {
        if (
            BattleManager.Instance.MissionType != LevelData.MissionType.CaptureTheFlag
            || character.GetTeamId() != _teamId
            || character.picker.GetItem(PickableItemType.Flag) is not FlagItem flag
            || IsOwnFlagAway(character.GetTeamId())
        )
            return;
        character.picker.Drop(flag);
        BattleManager.Instance.AddScore(
            character.GetTeamId(),
            GameplayConfig.Instance.captureTheFlagSettings.scorePerFlag,
            -1
        );
        BattleManager.Instance.LogScore(character);
        _scoreTrigger.OrNull()?.Trigger();
        flag.Return(null);
        syncData.shouldGlow = false;
    }

    /// <summary>A carried flag counts as away, even if it is hidden from the enemies.</summary>
    private static bool IsOwnFlagAway(TeamId team)
    {
        foreach (PickableItem item in NetworkEnviroment.World.GetComponents<PickableItem>() ?? [])
            if (
                item.Exists()
                && item.syncData.team != team
                && (item.syncData.pickedUp || item.syncData.collector != null)
            )
                return true;
        return false;
    }

    protected internal override void OnTriggerExitEvent(Collider other)
    {
        if (other.Object.GetAbove<Character>(true) is { } character)
            CharactersInside.Remove(character);
    }
}
