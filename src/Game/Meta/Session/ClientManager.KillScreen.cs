/*
 * Prepares what the kill screen shows about players: their heroes and weapons, and their medals.
 * PrepareKillScreenCharacters builds the list of enemies once the battle has a local character,
 * stores it and raises OnInitKillScreen. Medals come separately from the match data through
 * ApplyMatchInfo and are looked up by player id, not by character index.
 */
using Game.Meta;
using Game.UI;

namespace Game;

// Shows the player's killer.
public sealed partial class ClientManager
{
    public sealed class PlayerKillScreenData
    {
        public readonly record struct MedalInfo(MedalId medal, MedalGradeId medalGrade);

        public readonly List<MedalInfo> medals = [];

        public void AddMedal(int medal, int grade)
        {
            // An id of 0 marks an empty medal slot, so a player's list can be shorter than the
            // three slots in the match data.
            if (medal != 0)
                medals.Add(new(new(medal), new(grade)));
        }
    }

    private readonly Dictionary<string, PlayerKillScreenData> _killScreenData = [];

    /// <summary>Raised with the enemies, indexed like the characters of the battle; null for all others.</summary>
    public event Action<CharacterRenderer.Character?[]> OnInitKillScreen = static _ => { };

    public CharacterRenderer.Character?[]? KillScreenCharacters { get; private set; }

    /// <summary>Waits for the local player's character, whose team determines the enemies.</summary>
    public IEnumerator<Wait> PrepareKillScreenCharacters()
    {
        // In the tutorial the event is not raised and KillScreenCharacters keeps its value.
        if (BattleManager.IsTutorial)
            yield break;
        // Checks once per frame and has no timeout of its own.
        while (!BattleManager.Instance.LocalCharacter.Exists())
            yield return Wait.Frame;
        BattleManager battle = BattleManager.Instance;
        TeamId own = battle.LocalCharacter!.GetTeamId();
        // Allies and zombies stay in the list as null to keep the indexes aligned: the teams own,
        // enemy, zombie give null, an entry, null. The property is set before the event is raised,
        // so handlers can already read it.
        KillScreenCharacters =
        [
            .. battle.Characters.Select(character =>
                character.GetTeamId() == own || character.GetTeamId() == TeamId.ZOMBIE
                    ? null
                    : MakeKillScreenCharacter(character.battleLogic.spawnData)
            ),
        ];
        OnInitKillScreen(KillScreenCharacters);
    }

    private static CharacterRenderer.Character MakeKillScreenCharacter(CharacterSpawnData data) =>
        new()
        {
            heroId = data.hero.id,
            heroSkinId = data.hero.skinId,
            primaryWeaponId = data.primaryWeapon.id,
            primaryWeaponSkinId = data.primaryWeapon.skinId,
            secondaryWeaponId = data.secondaryWeapon.id,
            secondaryWeaponSkinId = data.secondaryWeapon.skinId,
        };

    private void ApplyMatchInfo(MatchInfo match)
    {
        // Removes the players of the previous match, and keeps medals from being added twice if
        // the same match is applied again.
        _killScreenData.Clear();
        foreach (MatchInfo.Player player in match.players)
        {
            // Bots get no entry here, while other players get one even without medals.
            if (player.isBot)
                continue;
            PlayerKillScreenData data = GetPlayerKillScreenData(player.playerId);
            data.AddMedal(player.demoMedal1, player.demoMedalGrade1);
            data.AddMedal(player.demoMedal2, player.demoMedalGrade2);
            data.AddMedal(player.demoMedal3, player.demoMedalGrade3);
        }
    }

    /// <summary>Creates the data if there is none yet.</summary>
    public PlayerKillScreenData GetPlayerKillScreenData(string playerId) =>
        _killScreenData.TryGetValue(playerId, out PlayerKillScreenData? known)
            ? known
            : _killScreenData[playerId] = new();
}
