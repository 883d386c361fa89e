using System.Globalization;
using System.Numerics;
using Engine;

namespace Client;

/// <summary>
/// Shows models side by side, slowly rotating. Characters are animated: <c>Mira:Victory</c> shows a state of an
/// animation graph, <c>Mira:speed=1+currentWeaponType=2</c> a soldier with these animator parameters, and
/// <c>Mira:Rifle:effects/OnSprint</c> a character with an effect. Other names are prefabs, which restart every two
/// seconds, for example <c>effects/Explosion</c>.
/// </summary>
internal sealed class ModelPreview : Component
{
    private static readonly Bounds Person = new(new(0, 1.05f, 0), new(0.55f, 1.05f, 0.55f));
    private static readonly Bounds Effect = new(new(0, 1, 0), new(1.5f, 1, 1.5f));

    private const float Gap = 0.3f;

    public static void Build(string[] names)
    {
        SceneObject stand = new("Stand");
        (SceneObject Thing, Bounds Bounds)[] things = names.Select(name => Make(name, stand)).ToArray();
        float width = things.Sum(t => Space(t.Bounds)),
            height = things.Max(t => t.Bounds.Size.Y) + Gap,
            depth = things.Max(t => Space(t.Bounds)),
            x = -width / 2;
        foreach ((SceneObject thing, Bounds bounds) in things)
        {
            float wide = Space(bounds);
            thing.Position = new(x + wide / 2, Math.Max(0, -bounds.Min.Y), 0);
            x += wide;
        }
        float size = Math.Max(width, height) * 8;
        SceneObject floor = new("Floor", stand);
        MeshBuilder builder = new() { Color = new(0.77f, 0.71f, 0.58f) };
        builder.Box(new(0, -0.5f, 0), new(size, 1, size));
        floor.Add<Model>().Mesh = builder.Build("floor");
        // Some prefabs have rigid bodies.
        Box ground = floor.Add<Box>();
        (ground.Centre, ground.Size) = (new(0, -0.5f, 0), new(size, 1, size));

        SceneObject eye = new("Camera");
        Camera camera = eye.Add<Camera>();
        camera.Fov = 30;
        Vector2 window = App.Desktop!.Size;
        Vector3 way = Vector3.Normalize(new(0, 0.62f, -0.9f));
        // Half of what the view has to show from top to bottom.
        float half = Math.Max(height * -way.Z + depth * way.Y, width * window.Y / window.X) / 2;
        Vector3 middle = new(0, height / 2, 0);
        eye.Position = middle + way * (half / Trig.Tan(camera.Fov / 2 * MathF.PI / 180) + depth / 2);
        eye.LookAt(middle);
        SceneLighting.HasFog = false;
    }

    /// <summary>The width that a rotating thing takes up, with a gap.</summary>
    private static float Space(Bounds bounds) => Math.Max(bounds.Size.X, bounds.Size.Z) + Gap;

    private static (SceneObject Thing, Bounds Bounds) Make(string name, SceneObject stand)
    {
        string[] words = name.Split(':');
        if (!Assets.Has<Mesh>(words[0]))
        {
            SceneObject effect = Assets.Get<SceneObject>(words[0]).Clone(stand);
            stand.Add<ModelPreview>().Run(Replay(effect));
            return (effect, Effect);
        }
        Mesh mesh = Assets.Get<Mesh>(words[0]);
        bool isPerson = mesh.BoneNames.Length > 0;
        SceneObject thing = isPerson
            ? Assets.Get<SceneObject>("skeleton").Clone(stand)
            : new SceneObject(mesh.AssetName, stand);
        thing.Add<Model>().Mesh = mesh;
        thing.Add<ModelPreview>();
        if (isPerson)
            Animate(thing, words.ElementAtOrDefault(1) ?? "Rifle");
        if (words.Length > 2)
            Assets.Get<SceneObject>(words[2]).Clone(thing);
        return (thing, isPerson ? Person : mesh.Bounds);
    }

    private static void Animate(SceneObject person, string what)
    {
        Animator animator = person.Add<Animator>();
        animator.AppliesRootMotion = false;
        AnimatorGraph menus = Assets.Get<AnimatorGraph>("mirror");
        bool isPose = menus.Layers[0].States.ContainsKey(what);
        animator.Graph = isPose ? menus : Assets.Get<AnimatorGraph>("soldier");
        foreach (string part in what.Split('+'))
        {
            string[] words = part.Split('=');
            if (words.Length == 2)
                animator.Set(Animator.Id(words[0]), float.Parse(words[1], CultureInfo.InvariantCulture));
            else
                animator.Play(words[0]);
        }
    }

    private static IEnumerator<Wait> Replay(SceneObject effect)
    {
        while (true)
        {
            yield return Wait.Seconds(2);
            effect.IsActive = false;
            effect.IsActive = true;
        }
    }

    protected override void OnFrame()
    {
        if (Object.Parent != null)
            Object.LocalAngles = new(0, 205 + (float)Clock.Now * 25, 0);
    }
}
