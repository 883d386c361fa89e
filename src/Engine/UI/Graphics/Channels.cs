/*
 * Selects whether a tint fade changes colour, alpha or both.
 */
namespace Engine;

[Flags]
public enum Channels
{
    Rgb = 1,
    Alpha = 2,
    All = Rgb | Alpha,
}
