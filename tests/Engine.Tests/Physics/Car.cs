using System.Numerics;

namespace Engine.Tests;

/// <summary>A car with four raycast springs, like the game's vehicles.</summary>
internal sealed class Car : Component
{
    private const float Travel = 0.6f;
    private const float Stiffness = 20000;
    private const float Damping = 2500;

    public float Drive;
    public int WheelsOnGround;
    private Body _body = null!;

    public static Car Build(Vector3 at)
    {
        Box hull = TestWorld.Block(at, new Vector3(1.8f, 0.6f, 3.6f));
        SceneObject cabin = new("Cabin", hull.Object) { LocalPosition = new Vector3(0, 0.6f, -0.3f) };
        cabin.Add<Box>().Size = new Vector3(1.5f, 0.6f, 1.6f);
        hull.Object.Add<Body>().Mass = 800;
        return hull.Object.Add<Car>();
    }

    protected override void OnStart() => _body = Object.Get<Body>()!;

    protected override void OnStep()
    {
        WheelsOnGround = 0;
        for (int wheel = 0; wheel < 4; wheel++)
        {
            Vector3 corner = Object.ToWorld(
                new Vector3(wheel % 2 * 1.6f - 0.8f, -0.2f, wheel / 2 * 3 - 1.5f)
            );
            if (!Physics.Ray(corner, -Object.Up, Travel, -1, false, out Hit hit))
                continue;
            WheelsOnGround++;
            Vector3 speed = _body.VelocityAt(corner);
            float spring = Stiffness * (1 - hit.Distance / Travel) - Damping * Vector3.Dot(speed, Object.Up);
            Vector3 grip = -Object.Right * (Vector3.Dot(speed, Object.Right) * 1500) + Object.Forward * Drive;
            _body.Push(hit.Normal * MathF.Max(spring, 0) + grip, PushKind.Force, corner);
        }
    }
}
