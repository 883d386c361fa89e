/// <summary>Activates objects one by one, so that the load of a scene increases in steps.</summary>
public sealed class object_spawner : Component
{
    [Authored]
    private SceneObject[] objectsToShow = [];

    // In seconds.
    [Authored]
    private float startDelay = 20;

    [Authored]
    private float objectsDelay = 1;

    protected override void OnWake()
    {
        foreach (SceneObject shown in objectsToShow)
            shown.IsActive = false;
    }

    protected override void OnStart() => Run(dothis());

    private IEnumerator<Wait> dothis()
    {
        yield return Wait.Seconds(startDelay);
        Print("Start");
        foreach (SceneObject shown in objectsToShow)
        {
            Print("spawn");
            shown.IsActive = true;
            yield return Wait.Seconds(objectsDelay);
        }
    }

    private void Print(string text) => Logger.Log($"{Object.Name} _time_ {text}{Clock.Now}");
}
