/*
 * Sets up blocks, a floor and crates for physics tests and advances the game in whole physics
 * steps. A Block has only a shape; Crate adds a Body with a mass to it.
 */
using System.Numerics;

namespace Engine.Tests;

/// <summary>Creates simple objects for physics tests.</summary>
internal static class TestWorld
{
    public static Box Block(Vector3 at, Vector3 size, float pitch = 0)
    {
        SceneObject o = new("Block") { Position = at, Angles = new Vector3(pitch, 0, 0) };
        Box box = o.Add<Box>();
        box.Size = size;
        return box;
    }

    /// <summary>
    /// The block is 1 thick and centred at -0.5, so its upper side lies at y = 0.
    /// </summary>
    public static Box Floor() => Block(new Vector3(0, -0.5f, 0), new Vector3(100, 1, 100));

    public static Body Crate(Vector3 at, float size = 1, float mass = 10)
    {
        Box box = Block(at, new Vector3(size));
        Body body = box.Object.Add<Body>();
        body.Mass = mass;
        return body;
    }

    public static void Steps(int count)
    {
        for (int i = 0; i < count; i++)
            App.Frame(Clock.Step);
    }
}
