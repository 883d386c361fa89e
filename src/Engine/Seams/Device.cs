/*
 * Declares a sealed type for machine facts, with no members yet.
 */
namespace Engine;

[Pending("facts about the machine")]
public sealed class Device { }
