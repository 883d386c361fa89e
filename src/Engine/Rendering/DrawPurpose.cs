namespace Engine;

/// <summary>The purpose of a draw list.</summary>
internal enum DrawPurpose
{
    All,
    StandingShadows,
    MovingShadows,
}
