namespace Engine;

/// <summary>What a list of things to draw is for.</summary>
enum Sight
{
    All,
    StandingShadows,
    MovingShadows,
}
