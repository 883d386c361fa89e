/*
 * Declares a sealed type for touching bodies that carries no data.
 */
namespace Engine;

[Pending("two bodies that touch")]
public sealed class Contact { }
