namespace Game.UI;

/// <summary>Light rays that fade from the centre of the rectangle to its edge.</summary>
public sealed class Rays : Shape
{
    private const float Brightest = 0.35f;

    [Authored]
    private int _count = 12;

    protected override void OnWake() => IsTarget = false;

    protected override void Build(ShapeMesh m)
    {
        Rect room = Rect.Rect;
        Color clear = Color.White.WithAlpha(0);
        for (int i = 0; i < _count; i++)
        {
            // The centre is transparent too, because it shows through holes in the image in front.
            int left = m.AddVertex(At(i, Brightest), Color.White),
                right = m.AddVertex(At(i + 0.5f, Brightest), Color.White),
                far = m.AddVertex(At(i, 1), clear);
            m.AddTriangle(m.AddVertex(room.Center, clear), left, right);
            m.AddTriangle(left, right, far);
            m.AddTriangle(right, far, m.AddVertex(At(i + 0.5f, 1), clear));
        }

        Vector2 At(float beam, float distance)
        {
            (float sin, float cos) = Trig.SinCos(beam * MathF.Tau / _count);
            return room.Center + new Vector2(cos, sin) * room.Size / 2 * distance;
        }
    }
}
