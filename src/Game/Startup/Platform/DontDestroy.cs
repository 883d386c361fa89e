/// <summary>Keeps its object when scenes change.</summary>
public sealed class DontDestroy : Component
{
    protected override void OnWake() => Object.KeepAcrossScenes();
}
