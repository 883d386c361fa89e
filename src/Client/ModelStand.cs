using System.Numerics;
using Engine;

namespace Client;

/// <summary>Models side by side, slowly turning, to look at while one makes them.</summary>
sealed class ModelStand : Component
{
    public static void Build(string[] names)
    {
        var stand = new SceneObject("Stand");
        var meshes = names.Select(Assets.Get<Mesh>).ToArray();
        float width = 0,
            height = 0,
            x = 0;
        foreach (var mesh in meshes)
        {
            width += mesh.Bounds.Size.X + 0.3f;
            height = Math.Max(height, mesh.Bounds.Max.Y);
        }
        foreach (var mesh in meshes)
        {
            float wide = mesh.Bounds.Size.X + 0.3f;
            var thing = new SceneObject(mesh.AssetName, stand);
            thing.Position = new(x + wide / 2 - width / 2, Math.Max(0, -mesh.Bounds.Min.Y), 0);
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

    protected override void OnFrame() => Object.LocalAngles = new(0, 205 + (float)Clock.Now * 25, 0);
}
