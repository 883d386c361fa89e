namespace Engine;

/// <summary>Where components are looked for. Below and above include the object itself.</summary>
public enum Search
{
    Here,
    Below,
    Above,
}
