/*
 * Turns each new launcher phase into one sound. The launcher's event hands Hear a synced integer,
 * Hear compares it with the last phase it saw, picks at most one player for the new phase,
 * silences all five and starts the chosen one.
 */
using KNet;
using static Game.RocketsPlatform.TeslaLauncher;

namespace Game.RocketsPlatform;

/// <summary>Plays the sounds of the cannon's states.</summary>
public sealed class TeslaLauncherSound : Component
{
    [Authored]
    private TeslaLauncher _launcher = null!;

    [Authored]
    private AudioClipPlayer? _movingStart;

    [Authored]
    private AudioClipPlayer? _movingLoop;

    [Authored]
    private AudioClipPlayer? _movingEnd;

    [Authored]
    private AudioClipPlayer? _charging;

    [Authored]
    private AudioClipPlayer? _shooting;

    private int _seenPhase;

    protected override void OnWake()
    {
        // Removing the handler first keeps a single subscription if OnWake runs again.
        _launcher.OnPermissionDeniedAction -= Hear;
        _launcher.OnPermissionDeniedAction += Hear;
    }

    private void Hear(SyncIntVarComponent phase)
    {
        if (!phase.UpdateCachedValue(0, ref _seenPhase))
            return;
        AudioClipPlayer? player = (CannonState)_seenPhase switch
        {
            CannonState.Idle => _movingStart,
            CannonState.Rotating => _movingLoop,
            CannonState.Charge => _movingEnd,
            CannonState.PreLaunching => _charging,
            CannonState.Launching => _shooting,
            _ => null,
        };
        // All five stop before one starts, so a loop can't run on under the next sound; a phase
        // without a player leaves silence.
        _movingStart.OrNull()?.Stop();
        _movingLoop.OrNull()?.Stop();
        _movingEnd.OrNull()?.Stop();
        _charging.OrNull()?.Stop();
        _shooting.OrNull()?.Stop();
        player.OrNull()?.Play();
    }
}
