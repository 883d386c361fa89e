/*
 * Checks rendering by numbers instead of by eye: camera projection, gathered draw calls,
 * materials, meshes built from XML, pooled textures, films and pictures. Models written as XML are
 * supplied by a TestContent that lasts as long as its test. RenderWorld, Assets and the pool of
 * RenderTexture are static, so the order of calls counts: transforms are updated before a Gather,
 * and a texture is freed before the Sweep that may dispose of it.
 */
using System.Numerics;
using System.Security.Cryptography;
using Engine;
using SkiaSharp;

namespace EngineTests;

public class RenderingTests : AppTest
{
    [Fact]
    public void A_point_in_the_view_leads_back_to_the_place_it_shows()
    {
        Camera camera = new SceneObject("Eye").Add<Camera>();
        camera.Object.Position = new(3, 17, -12);
        camera.Object.LookAt(new(3, 0, 0));
        Vector3 place = new(6, 1, 2);

        Vector3 seen = camera.ToView(place);
        Ray ray = camera.FromView(new(seen.X, seen.Y));
        Assert.True(seen.X > 0.5f, "what lies in the east shows on the right");
        // The distance is measured from the origin of the ray, so the check holds wherever on the
        // line of sight the ray begins.
        Assert.Equal(0, Vector3.Distance(place, ray.At(Vector3.Distance(place, ray.Origin))), 1e-3f);

        // Behind the camera x and y are mirrored; the battle's direction indicators rely on it.
        Vector3 behind = camera.ToView(camera.Object.Position * 2 - place);
        // The point (0, 33, -26) is the place reflected through the camera. It lies on the same
        // line through the eye, so the division by depth gives the same x and y, and only the sign
        // of Z tells the two apart.
        Assert.True(behind.Z < 0);
        Assert.Equal(seen.X, behind.X, 1e-3f);
        Assert.Equal(seen.Y, behind.Y, 1e-3f);
    }

    [Fact]
    public void Equal_things_in_view_take_one_call_and_the_rest_none()
    {
        MeshBuilder builder = new();
        builder.Box(default, Vector3.One, 0.1f);
        Mesh mesh = builder.Build();
        Model[] boxes = new Model[20];
        for (int i = 0; i < boxes.Length; i++)
        {
            boxes[i] = new SceneObject("Box").Add<Model>();
            boxes[i].Object.Position = new(i * 10, 0, 0);
            boxes[i].Mesh = mesh;
        }
        // A colour with an alpha of 0.5 moves this box from the solid list to the blended one.
        boxes[1].Materials = [new("transparent", new(1, 0, 0, 0.5f))];
        boxes[2].Object.Layer = 5;
        // x from -25 to 25 is visible: boxes 0, 1 and 2
        Matrix4x4 view = Matrix4x4.CreateOrthographicLeftHanded(50, 50, -50, 50);
        DrawList list = new();
        RenderWorld.UpdateTransforms();

        list.Gather(view, -1, DrawPurpose.All, default);
        // Boxes 0 and 2 share mesh and material, so they become one call with a count of 2,
        // although their layers differ.
        Assert.Equal([2], list.Solid.Select(c => c.Count));
        Assert.Equal([1], list.Blended.Select(c => c.Count));
        // The mask has a bit for each layer; without bit 5 box 2 drops out and box 0 is left
        // alone.
        list.Gather(view, ~(1 << 5), DrawPurpose.All, default);
        Assert.Equal([1], list.Solid.Select(c => c.Count));

        // The shadow of an object at rest is cached; that of a moving one is rendered in each frame.
        for (int i = 0; i < 40; i++)
        {
            boxes[0].Object.Position += Vector3.UnitY * 0.01f;
            RenderWorld.UpdateTransforms();
        }
        // Box 0 moved before each of the 40 updates while the others stayed where they were, so it
        // alone counts as moving.
        list.Gather(view, -1, DrawPurpose.MovingShadows, default);
        Assert.Equal([1], list.Solid.Select(c => c.Count));
        // A cached shadow must not outlive its object, so removing a resting box has to change the
        // version.
        uint version = RenderWorld.StandingVersion;
        boxes[2].Object.DestroyNow();
        Assert.NotEqual(version, RenderWorld.StandingVersion);
    }

    [Fact]
    public void Own_materials_leave_the_shared_ones_alone()
    {
        int width = Material.Id("_Amount");
        Material shared = new("outline", Color.White);
        shared.Set(width, 0.5f);
        Model model = new SceneObject("Thing").Add<Model>();
        model.SharedMaterials = [shared];
        // Reading Materials gives the model copies of its own, and later reads return the same
        // copies. That is why the shader set through a second read joins the width set through the
        // first, while the shared material keeps 0.5 and "outline".
        model.Materials[0].Set(width, 2f);
        model.Materials[0].Shader = "Transparent";
        Assert.Equal((0.5f, "outline"), (shared.Get<float>(width), shared.Shader));
        Assert.Equal(2f, model.Materials[0].Copy().Get<float>(width));
        Assert.Null(shared.Get<Texture>(Material.Id("_SkinTex")));
    }

    [Theory]
    [InlineData("<Ball/>", "there is no shape \"Ball\"")]
    [InlineData("<Box size=\"1 x 1\"/>", "\"x\" is not a number")]
    [InlineData("<Box color=\"mauve\"/>", "there is no colour \"mauve\"")]
    [InlineData("<Box count=\"100000\"/>", "count is 100000")]
    [InlineData("<Prism points=\"0 0 1\"/>", "takes pairs of numbers")]
    public void A_faulty_model_tells_file_and_line(string shape, string problem)
    {
        using TestContent content = new(
            ("models/Palette.xml", "<Palette/>"),
            ("models/Thing.xml", $"<Mesh>\n  {shape}\n</Mesh>")
        );
        // Single also demands that one mistake leads to one report. The shape stands on the second
        // line of the file, hence the 2 in the expected place.
        ContentFault fault = Assert.Single(ContentCheck.Run());
        Assert.Contains("Thing.xml(2)", fault.Text);
        Assert.Contains(problem, fault.Text);
    }

    [Fact]
    public void Solids_face_outwards_mirrored_ones_too()
    {
        using TestContent content = new(
            ("models/Palette.xml", "<Palette><Color name=\"wood\" value=\"#A37F48\"/></Palette>"),
            (
                "models/Thing.xml",
                """
                <Mesh shade="0">
                  <Box at="2 1 0" size="1 1 1" bevel="0.1" mirror="x" color="wood*0.5"/>
                  <Cylinder at="2 3 0" radius="0.4" height="0.6" along="z" mirror="x"/>
                  <Prism at="2 5 0" seen="side" depth="0.5" bevel="0.05" points="-0.4 -0.4 0.4 -0.4 0.4 0.4 -0.4 0.4" mirror="x"/>
                  <Belt at="2 7 0" seen="side" depth="0.5" points="-0.4 -0.4 0.4 -0.4 0.4 0.4 -0.4 0.4" mirror="x"/>
                </Mesh>
                """
            )
        );
        Mesh mesh = Assets.Get<Mesh>("Thing");
        Assert.NotEmpty(mesh.Vertices);
        for (int i = 0; i < mesh.Vertices.Length; i++)
        {
            Vector3 v = mesh.Vertices[i];
            // The four shapes sit at heights 1, 3, 5 and 7 and reach at most 0.5 up or down, so
            // the height of a vertex tells its shape and the sign of x tells the original from its
            // mirror image. For these convex solids an outward normal points away from the middle.
            Vector3 middle = new(
                v.X > 0 ? 2 : -2,
                v.Y < 2 ? 1
                    : v.Y < 4 ? 3
                    : v.Y < 6 ? 5
                    : 7,
                0
            );
            Assert.True(Vector3.Dot(mesh.Normals[i], v - middle) > 0, $"the face at {v} looks inwards");
        }
        // The red of "wood" is A3, or 163 / 255 = 0.639, and the factor 0.5 in the model halves it
        // to 0.32.
        Assert.Equal(0xA3 / 255f * 0.5f, mesh.Colors[0].R, 1e-3f);
        // The outline of 3.2 metres has a texture that repeats three times.
        Assert.Equal(3, mesh.Uv.Max(uv => uv.Y), 1e-3f);
    }

    [Fact]
    public void From_afar_a_paving_stone_keeps_only_its_upper_side()
    {
        // Without its bottom a box has five sides of two triangles each, which makes 10; the upper
        // side alone makes 2.
        Assert.Equal(10, TrianglesOfStone(leastDetail: 0));
        Assert.Equal(2, TrianglesOfStone(leastDetail: 0.04f));

        // Counts the triangles that a stone adds to a slab. The slab is built and counted first,
        // and that number is subtracted from the count of both. The stone's top is at 0.12 and the
        // slab's at 0.1, so its sides show only 0.02, which is less than a LeastDetail of 0.04.
        static int TrianglesOfStone(float leastDetail)
        {
            MeshBuilder builder = new() { LeastDetail = leastDetail };
            builder.Box(default, new(2, 0.2f, 2), bottom: false);
            int slab = builder.Build().Parts[0].Length / 3;
            builder.Box(new(0, 0.02f, 0), new(0.5f, 0.2f, 0.5f), bottom: false);
            builder.DropHidden(onGround: true);
            return builder.Build().Parts[0].Length / 3 - slab;
        }
    }

    [Fact]
    public void A_model_that_nothing_shows_gives_back_its_memory()
    {
        using TestContent content = new(
            ("models/Palette.xml", "<Palette/>"),
            ("models/Thing.xml", "<Mesh><Box/></Mesh>"),
            ("models/Other.xml", "<Mesh><Box/></Mesh>"),
            ("models/Bent.xml", "<Mesh><Box/></Mesh>")
        );
        Mesh hidden = Assets.Get<Mesh>("Thing"),
            shown = Assets.Get<Mesh>("Other"),
            changed = Assets.Get<Mesh>("Bent");
        new SceneObject("Shown").Add<Model>().Mesh = shown;
        changed.Vertices[0] = new(9, 9, 9);
        changed.Changed();
        Vector3[] before = hidden.Vertices,
            kept = shown.Vertices;
        Material material = hidden.Materials[0];

        // Use is judged by the models that show a mesh, not by references such as the local
        // variables here. The mesh changed by code is kept as well, since its file could not bring
        // the change back.
        Assets.ReleaseUnused();
        Assert.NotSame(before, hidden.Vertices);
        // Reading the vertices again brings back equal values in a new array, while the material
        // stays the same object.
        Assert.Equal(before, hidden.Vertices);
        Assert.Same(material, hidden.Materials[0]);
        Assert.Same(kept, shown.Vertices);
        Assert.Equal(new(9, 9, 9), changed.Vertices[0]);
    }

    [Fact]
    public void Pictures_to_draw_into_wait_a_few_frames_for_their_next_use()
    {
        Ledger ledger = new();
        RenderTexture used = RenderTexture.Take(64, 64, 0);
        // As while the window is being resized.
        for (int width = 100; width < 200; width++)
        {
            RenderTexture texture = RenderTexture.Take(width, 64, 0);
            texture.Framebuffer = ledger;
            texture.Free();
            // No width occurs twice, so a freed texture is never taken again and can only grow
            // old. Each Sweep ages those that wait.
            RenderTexture.Sweep();
        }
        // All 100 textures were freed, but between 1 and 10 of the last must still be waiting. The
        // one of 64 x 64 is in use and survives each Sweep.
        Assert.InRange(ledger.Disposed, 90, 99);
        Assert.True(used.IsTaken);
        used.Free();
        RenderTexture.Sweep();
        Assert.Same(used, RenderTexture.Take(64, 64, 0));
    }

    /// <summary>
    /// Stands in for a framebuffer. One instance is given to all textures of the loop, so its count
    /// is the sum of their disposals.
    /// </summary>
    private sealed class Ledger : IDisposable
    {
        public int Disposed { get; private set; }

        public void Dispose() => Disposed++;
    }

    [Fact]
    public void A_film_shows_its_frames_by_time_and_ends()
    {
        VideoPlayer player = new SceneObject("Player").Add<VideoPlayer>();
        player.Source = Path.Combine(Data, "film.webp");
        player.Prepare();
        // Prepare doesn't throw for a bad file; it leaves IsPrepared false and puts the reason
        // into Error, which a later success clears.
        Assert.Equal((false, "there is no such file"), (player.IsPrepared, player.Error));
        File.WriteAllText(player.Source, "no film");
        player.Prepare();
        Assert.Equal((false, "it is no film"), (player.IsPrepared, player.Error));

        player.Source = Path.Combine(Files.Content, "films/opening.webp");
        player.Prepare();
        Assert.Equal((true, null, false), (player.IsPrepared, player.Error, player.IsPlaying));
        player.Play();
        HashSet<string> frames = [];
        float seconds = 0;
        // The picture is taken before the clock advances, so the first one belongs to time 0. The
        // limit of 5 seconds ends the loop if the film doesn't.
        for (; player.IsPlaying && seconds < 5; seconds += 0.25f)
        {
            using SKData picture = player.Output!.Image!.Encode();
            frames.Add(Convert.ToHexString(SHA256.HashData(picture.AsSpan())));
            App.Frame(0.25f);
        }
        // Eight steps of 0.25 make 2 seconds, and eight different hashes mean that each step
        // showed a new picture. Quarters are exact in binary, so the sum can be compared without a
        // tolerance.
        Assert.Equal((2, 8), (seconds, frames.Count));
        player.Play();
        Assert.True(player.IsPlaying);
        player.Object.IsActive = false;
        Assert.Null(player.Output);
    }

    [Fact]
    public void Pictures_keep_their_pixels_and_refuse_what_is_none()
    {
        Texture texture = new(2, 1) { Pixels = [new(1, 0, 0), new(0, 0, 1, 0.5f)] };
        using SKData data = texture.Image!.Encode();
        Texture read = Texture.Decode(data.ToArray());
        Assert.Equal((2, 1), (read.Width, read.Height));
        // The tolerance allows for rounding to 8 bits per channel, where 0.5 becomes 128 / 255 =
        // 0.502.
        Assert.Equal(1, read.Pixels[0].R, 0.01f);
        Assert.Equal(0.5f, read.Pixels[1].A, 0.01f);
        Assert.Throws<InvalidDataException>(() => Texture.Decode([1, 2, 3]));
    }
}
