namespace Game.UI;

/// <summary>Beams of light that fade from the middle of its rectangle to the edge.</summary>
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
            // Clear in the very middle too, which shows through holes in what stands before it.
            int left = m.AddVertex(At(i, Brightest), Color.White),
                right = m.AddVertex(At(i + 0.5f, Brightest), Color.White),
                far = m.AddVertex(At(i, 1), clear);
            m.AddTriangle(m.AddVertex(room.Center, clear), left, right);
            m.AddTriangle(left, right, far);
            m.AddTriangle(right, far, m.AddVertex(At(i + 0.5f, 1), clear));
        }

        Vector2 At(float beam, float distance)
        {
            var (sin, cos) = MathF.SinCos(beam * MathF.Tau / _count);
            return room.Center + new Vector2(cos, sin) * room.Size / 2 * distance;
        }
    }
}
