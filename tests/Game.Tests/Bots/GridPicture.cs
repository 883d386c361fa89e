/*
 * Draws a navigation grid into a PNG file, layer over layer: edges and nodes, then the points of
 * interest, then either the trails of a watched match or, without a watch, the alternative paths
 * of bots. The local function At turns world positions into pixels for all of them.
 */
using System.Numerics;
using Game.AI;
using SkiaSharp;
using Grid = Game.AI.Grid;

namespace Game.Tests.Bots;

/// <summary>Renders the navigation grid of a level as an image, seen from above.</summary>
public static class GridPicture
{
    private const float Scale = 16;

    public static void Save(Grid grid, string file, BotWatch? watch = null)
    {
        // A margin of 1 keeps the outermost nodes off the border. Min and Max throw if the grid
        // has no nodes.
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
            // Each edge is drawn only halfway. The neighbour's edge back adds the other half, so a
            // connection that works one way shows as a half line.
            if (node.isActive)
                foreach (Grid.Edge edge in node.edges)
                    canvas.DrawLine(
                        At(node.position),
                        At((node.position + grid.Nodes[edge.nodeIndex].position) / 2),
                        paint
                    );
            // The first match wins: a node both carved and tight is orange.
            paint.Color =
                !node.isActive ? new(90, 90, 100)
                : node.isCarved ? SKColors.Orange
                : node.isTight ? SKColors.Red
                : new(120, 170, 120);
            canvas.DrawCircle(At(node.position), node.isActive ? 2 : 5, paint);
        }
        foreach (NavigationPoint point in NavigationManager.Instance.GetHighTensionPoints(1000))
        {
            // An influence from 0 to 1 maps to 60 to 255, the full range left above the base
            // shade.
            paint.Color = new(
                (byte)(60 + 195 * point.GetTeamInfluence(TeamId.GANG)),
                60,
                (byte)(60 + 195 * point.GetTeamInfluence(TeamId.SWAT))
            );
            canvas.DrawCircle(At(point.Position), 8, paint);
        }
        paint.StrokeWidth = 1;
        foreach (BotWatch.Trail trail in watch?.Trails.Values.ToArray() ?? [])
        {
            paint.Color = trail.Team == TeamId.GANG ? new(230, 60, 30, 120) : new(30, 90, 230, 120);
            // Points 3 or more apart aren't joined, so a jump such as a respawn leaves no line
            // across the map.
            for (int i = 1; i < trail.Points.Count; i++)
                if (Vector3.Distance(trail.Points[i], trail.Points[i - 1]) < 3)
                    canvas.DrawLine(At(trail.Points[i - 1]), At(trail.Points[i]), paint);
        }
        byte hue = 0;
        foreach (
            BotAltPathZone zone in watch == null ? NavigationManager.Instance.BotAlternativePathZones : []
        )
        foreach (BotAltPathZone.Path path in zone.SpreadPathes)
        {
            // The byte wraps round on purpose: after 246 comes 31. Neighbouring paths thus differ
            // by about 58 degrees of hue.
            paint.Color = SKColor.FromHsl((hue += 41) * 360f / 256, 80, 45);
            for (int i = 1; i < path.Nodes.Count; i++)
                canvas.DrawLine(At(path.Nodes[i - 1].position), At(path.Nodes[i].position), paint);
        }
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        using FileStream stream = File.Create(file);
        bitmap.Encode(stream, SKEncodedImageFormat.Png, 90);

        // Rows of an image count downwards, so Z is flipped and maxZ lands on row 0.
        SKPoint At(Vector3 p) => new((p.X - minX) * Scale, (maxZ - p.Z) * Scale);
    }
}
