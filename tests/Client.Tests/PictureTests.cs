using System.Numerics;
using Engine;
using Engine.Desktop;
using Game;
using SkiaSharp;

namespace Client.Tests;

/// <summary>Rendered frames of scenes that the test builds, with an open sound device.</summary>
[Trait("Needs", "Linux")]
public sealed class PictureTests : AppTest, IClassFixture<VirtualScreen>
{
    private readonly Window _window;
    private readonly Camera _camera;

    public PictureTests(VirtualScreen screen)
    {
        screen.UseForWindows();
        _window = new("Skirmaro", 640, 360);
        Start(new() { Desktop = _window });
        _camera = new SceneObject("Eye") { Position = new(0, 10, 0), Angles = new(90, 0, 0) }.Add<Camera>();
        (_camera.Clear, _camera.Background) = (ClearMode.Color, new(0, 0, 1));
    }

    public override void Dispose()
    {
        base.Dispose();
        _window.Dispose();
    }

    private SKBitmap Shoot()
    {
        string file = Path.Combine(Data, "shot.png");
        _window.SaveScreenshot(file);
        App.Frame(0.01f);
        return SKBitmap.Decode(file);
    }

    private static Model Put(string name, Vector3 at, Vector3 size, Material material)
    {
        MeshBuilder builder = new();
        builder.Box(default, size, 0);
        Model model = new SceneObject(name) { Position = at }.Add<Model>();
        (model.Mesh, model.SharedMaterials) = (builder.Build(), [material]);
        return model;
    }

    [Fact]
    public void A_scene_is_prepared_without_changing_a_pixel()
    {
        Put("Block", default, new(2, 1, 2), new() { Color = new(1, 0, 0) });
        for (int i = 0; i < 5; i++)
            new SceneObject("Lamp") { Position = new(i, 2, 0) }
                .Add<Light>()
                .Kind = LightKind.Point;
        using SKBitmap before = Shoot();
        _window.PrepareScene();
        using SKBitmap after = Shoot();

        Assert.Equal(before.Bytes, after.Bytes);
    }

    [Fact]
    public void A_skin_is_painted_over_a_weapon()
    {
        Material plain = new("solid", Engine.Color.White),
            skinned = new("solid", Engine.Color.White);
        skinned.Set(Material.SkinId, new Texture(1, 1) { Pixels = [new(0, 1, 0)] });
        Put("Plain", new(-2, 0, 0), new(2, 1, 2), plain);
        Put("Skinned", new(2, 0, 0), new(2, 1, 2), skinned);
        using SKBitmap picture = Shoot();
        (SKColor left, SKColor right) = (picture.GetPixel(260, 180), picture.GetPixel(380, 180));
        Assert.True(left.Red > 150 && left.Green > 150, $"{left}");
        Assert.True(right.Green > 100 && right.Red < 60, $"{right}");
    }

    /// <summary>Red plates hang above white ground, and some disappear while the camera moves and turns.</summary>
    [Fact]
    public void Every_plate_has_its_shadow_and_none_stays_behind()
    {
        Put("Ground", new(0, -0.5f, 0), new(200, 1, 200), new("solid", Engine.Color.White));
        List<Model> plates = [];
        for (int x = -60; x <= 60; x += 6)
        for (int z = -60; z <= 60; z += 6)
            plates.Add(Put("Plate", new(x, 3, z), new(1, 0.1f, 1), new("solid", new(1, 0, 0))));
        Vector3 sun = RenderWorld.FindSun().Direction;
        int seen = 0;
        for (int i = 0; i < 60; i++)
        {
            // Around a circle, with jumps to the opposite side.
            (float east, float north) = MathF.SinCos(i * 0.1f);
            float radius = i / 20 % 2 == 0 ? 40 : -40;
            _camera.Object.Position = new(radius * east, 25, radius * north);
            _camera.Object.Angles = new(90, i * 15, 0);
            if (i % 3 == 0)
                plates
                    .Where(plate => plate.Object.IsActive)
                    .MinBy(plate => Vector3.Distance(plate.Object.Position, _camera.Object.Position))!
                    .Object.IsActive = false;
            using SKBitmap picture = Shoot();
            foreach (Model plate in plates)
            {
                Vector3 place = plate.Object.Position;
                Vector3 spot = _camera.ToView(place - sun * (place.Y / sun.Y));
                int x = (int)(spot.X * picture.Width),
                    y = (int)((1 - spot.Y) * picture.Height);
                if (x < 0 || y < 0 || x >= picture.Width || y >= picture.Height)
                    continue;
                seen++;
                bool isLit = picture.GetPixel(x, y).Green > 200;
                Assert.True(isLit != plate.Object.IsActive, $"step {i}: {place} is {picture.GetPixel(x, y)}");
            }
        }
        Assert.True(seen > 500, $"{seen} plates seen");
    }

    /// <summary>A red object on a blue background: each effect changes the edge between them.</summary>
    [Fact]
    public void The_battles_picture_is_blurred_greyed_darkened_and_shaken_by_waves()
    {
        Put("Red", new(-50, 0, 0), new(100, 1, 100), new("solid", new(1, 0, 0)));
        UberOldMonitor monitor = _camera.Object.Add<UberOldMonitor>();
        ExplosionDistortion waves = _camera.Object.Add<ExplosionDistortion>();
        (monitor.IsActive, monitor.tiltShiftBlurSize) = (false, 20);
        using SKBitmap clear = Shoot();
        Assert.InRange(CountMixed(clear), 0, 4);
        Assert.True(clear.GetPixel(100, 180) is { Red: > 230, Blue: < 60 });

        (monitor.IsActive, monitor.blurForce) = (true, 1);
        using (SKBitmap blurred = Shoot())
            Assert.InRange(CountMixed(blurred), 6, 300);
        (monitor.blurForce, monitor.desaturate) = (0, 1);
        using (SKBitmap grey = Shoot())
        {
            SKColor pixel = grey.GetPixel(100, 180);
            Assert.InRange(Math.Abs(pixel.Red - pixel.Blue), 0, 20);
        }
        (monitor.desaturate, monitor.fade) = (0, 1);
        using (SKBitmap dark = Shoot())
            Assert.True(dark.GetPixel(100, 180) is { Red: < 10, Green: < 10, Blue: < 10 });

        monitor.IsActive = false;
        waves.AddExplostionInternal(new(-2, 0, 0));
        int bent = 0;
        for (int i = 0; i < 10; i++)
        {
            App.Frame(0.03f);
            using SKBitmap shaken = Shoot();
            for (int y = 0; y < 360; y += 10)
                bent = Math.Max(bent, Math.Abs(FindBorder(shaken, y) - FindBorder(clear, y)));
        }
        Assert.InRange(bent, 3, 200);
    }

    /// <summary>The number of pixels in the middle row that are neither pure red nor pure blue.</summary>
    private static int CountMixed(SKBitmap picture) =>
        Enumerable.Range(0, picture.Width).Count(x => picture.GetPixel(x, 180).Red is > 20 and < 230);

    private static int FindBorder(SKBitmap picture, int y) =>
        Enumerable.Range(0, picture.Width).FirstOrDefault(x => picture.GetPixel(x, y).Blue > 100);
}
