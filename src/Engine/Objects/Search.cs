namespace Engine;

/// <summary>Where to search for components. Descendants and ancestors include the object itself.</summary>
public enum Search
{
    Here,
    Below,
    Above,
}
