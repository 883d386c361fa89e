namespace Engine;

/// <summary>The purpose of a draw list.</summary>
enum DrawPurpose
{
    All,
    StandingShadows,
    MovingShadows,
}
