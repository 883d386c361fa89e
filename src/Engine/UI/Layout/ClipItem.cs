using System.Numerics;

namespace Engine;

/// <summary>A mask and the index of the one around it.</summary>
internal readonly record struct ClipItem(int Outer, Matrix3x2 Place, Vector2 Size, float Radius);
