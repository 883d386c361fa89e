namespace Engine;

/// <summary>
/// Protects a button with consequences, or everything in a dialog, from quick presses that were meant for what was there
/// before. Such a button ignores them until the player has paused, a dialog for a moment. All other controls take every
/// press, however quick, so that he can click through several pages.
/// </summary>
public sealed class SlipGuard : Component;
