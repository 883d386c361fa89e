/*
 * Checks the navigation grid of the Dockyard level: that straight walks lead from the respawn
 * points to the goals, and that obstacles close nodes only while they are there. The constructor
 * loads the scene and runs two frames before it takes the grid that the tests share. Walk covers a
 * route waypoint by waypoint, asking the grid anew from each one.
 */
using System.Numerics;
using Engine;
using Game.AI;
using Grid = Game.AI.Grid;

namespace Game.Tests.Bots;

/// <summary>Bot navigation in the first level.</summary>
public class DockyardTests : GameTest
{
    private readonly Grid _grid;

    public DockyardTests()
    {
        Scenes.Load("Dockyard");
        App.Frame(0.03f);
        App.Frame(0.03f);
        _grid = Grid.Instance;
    }

    [Fact]
    public void Everybody_gets_everywhere_by_straight_walks()
    {
        BattleManager battle = BattleManager.Instance;
        NavigationPoint[] goals = [.. NavigationManager.Instance.GetHighTensionPoints(100)];
        // Without goals the loops below would check nothing and pass.
        Assert.True(goals.Length > 10);
        foreach (
            SceneObject start in (SceneObject[])[.. battle.GangRespawnsPoints, .. battle.SwatRespawnsPoints]
        )
        foreach (NavigationPoint goal in goals)
        {
            int walks = Walk(start.Position, goal.Position);
            Assert.True(walks is > 0 and < 40, $"{walks} walks from {start.Position} to {goal.Position}");
        }
        if (Environment.GetEnvironmentVariable("PICTURES") is { } folder)
            GridPicture.Save(_grid, Path.Combine(folder, "dockyard.png"));
    }

    /// <summary>Follows the waypoints as bots do. Returns their number, or 0 if the path ends elsewhere.</summary>
    private int Walk(Vector3 from, Vector3 to)
    {
        // The goal is the node found for the wanted position, which may lie beside it, so arrival
        // is tested against the node.
        Grid.Node goal = _grid.FindNode(to, Grid.SearchMode.Default)!;
        for (int walks = 1; walks < 100; walks++)
        {
            Grid.Node? node = _grid.FindNode(from, Grid.SearchMode.Default);
            // The call reads from as the start and overwrites it with the next waypoint, so each
            // round sets out where the last one ended. The limit of the loop stops routes that go
            // in circles.
            if (!_grid.StraightPath(from, node, goal, out from))
                return 0;
            if (from == goal.position)
                return walks;
        }
        return 0;
    }

    [Fact]
    public void Obstacles_are_walked_round_until_they_go()
    {
        Vector3 left = new(-34, 0, 6),
            right = new(-28, 0, 6);
        // The way must be free beforehand, so that the later failure can only come from the truck.
        Assert.True(_grid.IsStraightWayFree(left, right));
        SceneObject truck = new("truck") { Position = new(-31, 1, 6) };
        truck.Add<Box>().Size = new(2, 2, 2);
        truck.Add<Carve>();
        App.Frame(0.03f);
        _grid.UpdateCarves();
        Grid.Node under = _grid.FindNode(truck.Position, Grid.SearchMode.Any)!;
        Grid.Node start = _grid.FindNode(left, Grid.SearchMode.Default)!;
        Assert.True(under.isCarved);
        Assert.False(_grid.IsStraightWayFree(left, right));
        // A carved node can't be a goal but can be a start, so whoever is caught under an obstacle
        // still finds a way out.
        Assert.False(_grid.Path(start, under, out _));
        Assert.True(_grid.Path(under, start, out _));
        Assert.True(_grid.Path(start, _grid.FindNode(right, Grid.SearchMode.Default), out _));

        // Also one that was away while the grid looked for others.
        truck.IsActive = false;
        // Makes the grid look for carves while the truck is inactive. Afterwards reactivating the
        // truck must be enough for its node to be carved again, without setting the flag.
        Carve.HasNewCarves = true;
        _grid.UpdateCarves();
        Assert.False(under.isCarved);
        truck.IsActive = true;
        _grid.UpdateCarves();
        Assert.True(under.isCarved);

        truck.DestroyNow();
        _grid.UpdateCarves();
        Assert.False(under.isCarved);
    }
}
