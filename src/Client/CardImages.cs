using System.Numerics;
using Engine;
using Engine.Desktop;
using SkiaSharp;

namespace Client;

/// <summary>
/// Renders the images for cards, with a transparent background: a whole object, or a character's head and chest.
/// </summary>
internal sealed class CardImages : Component
{
    private const int Side = 256;
    private const float Fov = 18;

    /// <param name="prefix">Folder and prefix of the file names; the model's name follows.</param>
    public static void Open(Window window, string[] models, string prefix)
    {
        Light sun = new SceneObject("Sun") { LocalAngles = new(32, 24, 0) }.Add<Light>();
        (sun.Kind, sun.Color, sun.Intensity) = (LightKind.Sun, new(1, 0.95f, 0.89f), 1.35f);
        SceneLighting.HasFog = false;
        CardImages studio = new SceneObject("Camera").Add<CardImages>();
        studio.Run(studio.Work(window, Array.ConvertAll(models, Assets.Get<Mesh>), prefix));
    }

    private IEnumerator<Wait> Work(Window window, Mesh[] meshes, string prefix)
    {
        Camera camera = Object.Add<Camera>();
        (camera.Fov, camera.Clear) = (Fov, ClearMode.Color);
        foreach (Mesh mesh in meshes)
        {
            bool isPerson = mesh.BoneNames.Length > 0;
            SceneObject thing = isPerson
                ? Assets.Get<SceneObject>("skeleton").Clone()
                : new SceneObject(mesh.AssetName);
            thing.Add<Model>().Mesh = mesh;
            thing.LocalAngles = new(0, isPerson ? 166 : 156, 0);
            (Vector3 middle, float radius) = isPerson
                ? (new Vector3(0, 1.52f, 0), 0.48f)
                : (thing.ToWorld(mesh.Bounds.Center), mesh.Bounds.Extents.Length());
            Vector3 way = Vector3.Normalize(new(0, isPerson ? 0.1f : 0.38f, -1));
            Object.Position = middle + way * radius / Trig.Tan(Fov / 2 * MathF.PI / 180);
            Object.LookAt(middle);

            string file = $"{prefix}{mesh.AssetName}.png";
            List<SKBitmap> shots = [];
            foreach (Color ground in (Color[])[Color.Black, Color.White])
            {
                camera.Background = ground;
                yield return Wait.Frame;
                window.SaveScreenshot(file);
                yield return Wait.Frame;
                shots.Add(SKBitmap.Decode(file));
            }
            Save(CutOut(shots[0], shots[1]), file, trims: !isPerson);
            thing.Destroy();
        }
        App.Quit();
    }

    /// <summary>Calculates the transparency from the difference between a black and a white background.</summary>
    private static SKBitmap CutOut(SKBitmap onBlack, SKBitmap onWhite) =>
        new(onBlack.Width, onBlack.Height)
        {
            Pixels = [.. onBlack.Pixels.Zip(onWhite.Pixels, (a, b) => a == b ? a : SKColors.Empty)],
        };

    /// <summary>What is cut off at the sides, such as capes and weapons, fades out: the more, the softer.</summary>
    private static void SoftenSides(SKBitmap picture)
    {
        SKColor[] pixels = picture.Pixels;
        int width = picture.Width;
        (float left, float right) = (FadeAt(0), FadeAt(width - 1));
        for (int i = 0; i < pixels.Length; i++)
        {
            float x = i % width + 0.5f;
            float share = Math.Min(x / left, (width - x) / right);
            if (share < 1)
                pixels[i] = pixels[i].WithAlpha((byte)(pixels[i].Alpha * share));
        }
        picture.Pixels = pixels;

        float FadeAt(int edge) =>
            Math.Min(
                pixels.Where((pixel, i) => i % width == edge && pixel.Alpha > 0).Count() * 0.4f,
                width * 0.1f
            );
    }

    private static void Save(SKBitmap picture, string file, bool trims)
    {
        SKColor[] pixels = picture.Pixels;
        int[] filled = [.. Enumerable.Range(0, pixels.Length).Where(i => pixels[i].Alpha > 0)];
        int width = picture.Width;
        SKRectI part = trims
            ? new(
                filled.Min(i => i % width),
                filled[0] / width,
                filled.Max(i => i % width),
                filled[^1] / width
            )
            : picture.Info.Rect;
        using SKBitmap cut = new();
        picture.ExtractSubset(cut, part);
        float scale = (float)Side / Math.Max(part.Width, part.Height);
        using SKBitmap small = cut.Resize(
            new SKSizeI((int)(part.Width * scale), (int)(part.Height * scale)),
            new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear)
        );
        if (!trims)
            SoftenSides(small);
        using FileStream stream = File.Create(file);
        small.Encode(stream, SKEncodedImageFormat.Png, 100);
    }
}
