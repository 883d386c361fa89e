using KNet;

namespace Game;

// Lists of enemies by team. They are shared and updated in place.
public sealed partial class BattleManager
{
    private const int TeamsCount = (int)TeamId.Count;

    private readonly List<Character>[] _enemies =
    [
        .. Enumerable.Range(0, TeamsCount).Select(_ => new List<Character>()),
    ];
    private readonly List<BattleEntity>[] _bEnemies =
    [
        .. Enumerable.Range(0, TeamsCount).Select(_ => new List<BattleEntity>()),
    ];

    /// <summary>Called after each start, death and respawn.</summary>
    public void RebuildEnemies()
    {
        List<Character> characters = NetworkEnviroment.World.GetComponents<Character>() ?? [];
        List<BattleEntity> entities = NetworkEnviroment.World.GetComponents<BattleEntity>() ?? [];
        for (int team = 0; team < TeamsCount; team++)
        {
            List<Character> enemies = _enemies[team];
            enemies.RemoveAll(static c => !c.Exists());
            foreach (Character character in characters)
            {
                bool isEnemy =
                    character.Exists()
                    && character.GetTeamId() != (TeamId)team
                    && !character.IsDead
                    && character.battleLogic.sync.isActiveAvatar;
                if (!isEnemy)
                    enemies.Remove(character);
                else if (!enemies.Contains(character))
                    enemies.Add(character);
            }
            _bEnemies[team].Clear();
            foreach (BattleEntity entity in entities)
                if (entity.Exists() && entity.teamId != (TeamId)team)
                    _bEnemies[team].Add(entity);
        }
    }

    /// <summary>Living active characters that aren't on this team.</summary>
    public List<Character> GetEnemies(TeamId team) => _enemies[Math.Clamp((int)team, 0, TeamsCount - 1)];

    /// <summary>All team members and team objects that aren't on this team.</summary>
    public List<BattleEntity> GetBEnemies(TeamId team) => _bEnemies[Math.Clamp((int)team, 0, TeamsCount - 1)];

    public List<Character> GetAllies(TeamId team) =>
        GetEnemies(team == TeamId.GANG ? TeamId.SWAT : TeamId.GANG);
}
