namespace Game.UI;

/// <summary>Shows the remaining parts of the legacy friends screen: its tab bar and the list of players.</summary>
public sealed class SampleFriendsScreen : AbstractScreen
{
    private const int Players = 6;

    [Authored]
    private GameInfoScreenPlayerElement _rowTemplate = null!;

    [Authored]
    private SceneObject _rowsRoot = null!;

    public override void Init()
    {
        base.Init();
        for (int i = 0; i < Players; i++)
        {
            Meta.AccountInfo player = i == 0 ? SamplePlayers.Own : SamplePlayers.Get(i);
            GameInfoScreenPlayerElement row = SceneObjectUtils.Instantiate(_rowTemplate, _rowsRoot);
            row.Init(
                new()
                {
                    name = player.Name,
                    avatarId = player.avatarId,
                    isLocal = i == 0,
                }
            );
            // The first two players form a squad.
            row.GroupIndicator.BottomSetActive(i == 0);
            row.GroupIndicator.TopSetActive(i == 1);
        }
    }
}
