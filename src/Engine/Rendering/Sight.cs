namespace Engine;

/// <summary>The purpose of a draw list.</summary>
enum Sight
{
    All,
    StandingShadows,
    MovingShadows,
}
