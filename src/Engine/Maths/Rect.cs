using System.Numerics;

namespace Engine;

/// <summary>An axis-aligned rectangle, by its lower left corner and its size.</summary>
public record struct Rect(float X, float Y, float Width, float Height)
{
    public readonly float Right => X + Width;
    public readonly float Top => Y + Height;
    public readonly Vector2 Min => new(X, Y);
    public readonly Vector2 Size => new(Width, Height);
    public readonly Vector2 Center => new(X + Width / 2, Y + Height / 2);

    public readonly bool Contains(Vector2 p) => p.X >= X && p.Y >= Y && p.X < X + Width && p.Y < Y + Height;

    public readonly bool Overlaps(Rect other) =>
        other.X < Right && X < other.Right && other.Y < Top && Y < other.Top;
}
