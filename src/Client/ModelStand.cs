using System.Globalization;
using System.Numerics;
using Engine;

namespace Client;

/// <summary>
/// Models side by side, slowly turning, to look at while one makes them. People move: <c>Mira:Victory</c> shows a state
/// of an animation graph, <c>Mira:speed=1+weaponType=2</c> a soldier with these parameters.
/// </summary>
sealed class ModelStand : Component
{
    public static void Build(string[] names)
    {
        var stand = new SceneObject("Stand");
        var meshes = names.Select(name => Assets.Get<Mesh>(name.Split(':')[0])).ToArray();
        float width = 0,
            height = 0,
            x = 0;
        foreach (var mesh in meshes)
        {
            width += Bounds(mesh).Size.X + 0.3f;
            height = Math.Max(height, Bounds(mesh).Max.Y);
        }
        for (int i = 0; i < meshes.Length; i++)
        {
            var mesh = meshes[i];
            float wide = Bounds(mesh).Size.X + 0.3f;
            var thing = IsPerson(mesh)
                ? Assets.Get<SceneObject>("skeleton").Clone(stand)
                : new SceneObject(mesh.AssetName, stand);
            if (IsPerson(mesh))
                Animate(thing, names[i].Split(':').ElementAtOrDefault(1) ?? "Rifle");
            thing.Position = new(x + wide / 2 - width / 2, Math.Max(0, -Bounds(mesh).Min.Y), 0);
            thing.Add<Model>().Mesh = mesh;
            thing.Add<ModelStand>();
            x += wide;
        }
        float size = Math.Max(width, height * 1.6f);
        var floor = new SceneObject("Floor", stand);
        var builder = new MeshBuilder { Color = new(0.77f, 0.71f, 0.58f) };
        builder.Box(new(0, -0.5f, 0), new(size * 8, 1, size * 8));
        floor.Add<Model>().Mesh = builder.Build("floor");

        var eye = new SceneObject("Camera");
        var camera = eye.Add<Camera>();
        camera.Fov = 30;
        eye.Position = new Vector3(0, 0.62f, -0.9f) * (size * 1.12f) + new Vector3(0, height * 0.4f, 0);
        eye.LookAt(new(0, height * 0.4f, 0));
        Scenery.HasFog = false;
    }

    static bool IsPerson(Mesh mesh) => mesh.BoneNames.Length > 0;

    static Bounds Bounds(Mesh mesh) =>
        IsPerson(mesh) ? new(new(0, 1.05f, 0), new(0.55f, 1.05f, 0.55f)) : mesh.Bounds;

    static void Animate(SceneObject person, string what)
    {
        var animator = person.Add<Animator>();
        animator.AppliesRootMotion = false;
        var menus = Assets.Get<AnimatorGraph>("mirror");
        bool isPose = menus.Layers[0].States.ContainsKey(what);
        animator.Graph = isPose ? menus : Assets.Get<AnimatorGraph>("soldier");
        foreach (string part in what.Split('+'))
        {
            var words = part.Split('=');
            if (words.Length == 2)
                animator.Set(Animator.Id(words[0]), float.Parse(words[1], CultureInfo.InvariantCulture));
            else
                animator.Play(words[0]);
        }
    }

    protected override void OnFrame() => Object.LocalAngles = new(0, 205 + (float)Clock.Now * 25, 0);
}
