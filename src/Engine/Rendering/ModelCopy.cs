using System.Numerics;

namespace Engine;

/// <summary>An instance of a model's mesh, with its transform and tint.</summary>
public readonly record struct ModelCopy(Matrix4x4 Place, Color Tint);
