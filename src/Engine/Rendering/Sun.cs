using System.Numerics;

namespace Engine;

/// <summary>Where the sun's light goes, and how strong it is.</summary>
readonly record struct Sun(Vector3 Direction, Vector3 Color, Shadows Shadows);
