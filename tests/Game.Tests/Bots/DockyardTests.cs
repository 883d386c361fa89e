using System.Diagnostics;
using System.Numerics;
using Engine;
using Game.AI;
using Grid = Game.AI.Grid;

namespace Game.Tests.Bots;

/// <summary>The first level as bots see it.</summary>
public class DockyardTests : GameTest
{
    private readonly Grid _grid;
    private readonly BattleManager _battle;

    public DockyardTests()
    {
        Scenes.Load("Dockyard");
        App.Frame(0.03f);
        App.Frame(0.03f);
        _grid = Grid.Instance;
        _battle = BattleManager.Instance;
    }

    [Fact]
    public void Everybody_gets_everywhere()
    {
        NavigationManager navigation = NavigationManager.Instance;
        SceneObject[] starts = [.. _battle.GangRespawnsPoints, .. _battle.SwatRespawnsPoints];
        NavigationPoint[] goals =
        [
            .. navigation.GetNavigationPoints(),
            .. navigation.GetTeamPoints(TeamId.GANG),
            .. navigation.GetTeamPoints(TeamId.SWAT),
        ];
        Stopwatch watch = Stopwatch.StartNew();
        foreach (SceneObject start in starts)
        foreach (NavigationPoint goal in goals)
            Assert.True(
                navigation.IsTherePathTo(start.Position, goal.Position),
                $"{start.Position} {goal.Position}"
            );
        Console.WriteLine($"path {watch.Elapsed.TotalMicroseconds / starts.Length / goals.Length} us");
        watch.Restart();
        _grid.Bake();
        Console.WriteLine($"bake {watch.Elapsed.TotalMilliseconds} ms");
        GridPicture.Save(_grid, "/tmp/bots/dockyard.png", starts[0].Position, goals[^1].Position);
    }
}
