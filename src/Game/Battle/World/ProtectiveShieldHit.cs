namespace Game;

/// <summary>A shield that flickers and shows hits with double intensity.</summary>
public sealed class ProtectiveShieldHit : Component
{
    [Authored]
    private Collider _meshCollider = null!;

    private Coroutine? _flicker;

    public void HandlePlayEffectHit(in Hit hit) { }

    protected override void OnEnabled() => _flicker = Run(Flicker());

    protected override void OnDisabled() => _flicker?.Stop();

    private IEnumerator<Wait> Flicker()
    {
        while (true)
        {
            yield return Wait.Seconds(RandomUtils.Next(0.2f, 0.5f));
            _meshCollider.IsEnabled = RandomUtils.NextBool();
        }
    }
}
