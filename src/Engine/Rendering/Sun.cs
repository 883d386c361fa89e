using System.Numerics;

namespace Engine;

/// <summary>The direction, colour and shadow quality of the directional light.</summary>
internal readonly record struct Sun(Vector3 Direction, Vector3 Color, Shadows Shadows);
