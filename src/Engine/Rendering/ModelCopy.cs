using System.Numerics;

namespace Engine;

/// <summary>One of many places where a model shows its mesh, and a colour over it.</summary>
public readonly record struct ModelCopy(Matrix4x4 Place, Color Tint);
