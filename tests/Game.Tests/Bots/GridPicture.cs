using System.Numerics;
using Game.AI;
using SkiaSharp;
using Grid = Game.AI.Grid;

namespace Game.Tests.Bots;

/// <summary>Paints what bots know of a level, seen from above.</summary>
public static class GridPicture
{
    private const float Scale = 16;

    public static void Save(Grid grid, string file, Vector3 from, Vector3 to)
    {
        float minX = grid.Nodes.Min(n => n.position.X) - 1,
            maxX = grid.Nodes.Max(n => n.position.X) + 1,
            minZ = grid.Nodes.Min(n => n.position.Z) - 1,
            maxZ = grid.Nodes.Max(n => n.position.Z) + 1;
        using SKBitmap bitmap = new((int)((maxX - minX) * Scale), (int)((maxZ - minZ) * Scale));
        using SKCanvas canvas = new(bitmap);
        using SKPaint paint = new() { IsAntialias = true, StrokeWidth = 1 };
        canvas.Clear(SKColors.White);
        foreach (Grid.Node node in grid.Nodes)
        {
            paint.Color = new(200, 210, 200);
            if (node.isActive)
                foreach (Grid.Edge edge in node.edges)
                    canvas.DrawLine(
                        At(node.position),
                        At((node.position + grid.Nodes[edge.nodeIndex].position) / 2),
                        paint
                    );
            paint.Color =
                !node.isActive ? new(90, 90, 100)
                : node.isCarved ? SKColors.Orange
                : new(120, 170, 120);
            canvas.DrawCircle(At(node.position), node.isActive ? 2 : 5, paint);
        }
        foreach (NavigationPoint point in NavigationManager.Instance.GetHighTensionPoints(1000))
        {
            paint.Color = new(
                (byte)(60 + 195 * point.GetTeamInfluence(TeamId.GANG)),
                60,
                (byte)(60 + 195 * point.GetTeamInfluence(TeamId.SWAT))
            );
            canvas.DrawCircle(At(point.Position), 8, paint);
        }
        // Step by step as a bot walks: always to the next straight waypoint.
        paint.StrokeWidth = 3;
        paint.Color = SKColors.Magenta;
        for (int i = 0; i < 100; i++)
        {
            Grid.Node? start = grid.FindNode(from, Grid.SearchMode.Default);
            if (!grid.StraightPath(from, start, grid.FindNode(to, Grid.SearchMode.Default), out Vector3 next))
                break;
            canvas.DrawLine(At(from), At(next), paint);
            canvas.DrawCircle(At(next), 4, paint);
            if (next == from)
                break;
            from = next;
        }
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        using FileStream stream = File.Create(file);
        bitmap.Encode(stream, SKEncodedImageFormat.Png, 90);

        SKPoint At(Vector3 p) => new((p.X - minX) * Scale, (maxZ - p.Z) * Scale);
    }
}
