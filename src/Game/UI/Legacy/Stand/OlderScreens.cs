namespace Game.UI;

/// <summary>Holds the older screens and pop-ups for a developer, each made when it is first asked for.</summary>
internal sealed class OlderScreens
{
    private readonly Dictionary<Type, Component> _made = [];

    /// <param name="template">If it isn't called like the type.</param>
    public T Get<T>(string? template = null)
        where T : Component
    {
        if (_made.TryGetValue(typeof(T), out Component? known))
            return (T)known;
        SceneObject root = Assets
            .Get<SceneObject>(template ?? typeof(T).Name)
            .Clone(UIManager.Instance.UiCanvas.Object);
        root.IsActive = true;
        T made = root.Get<T>()!;
        _made[typeof(T)] = made;
        switch (made)
        {
            case AbstractScreen screen:
                // Below the newer dialog, which the older screens ask for as well.
                root.Index = 0;
                screen.Init();
                screen.MandatoryInit();
                UIManager.Instance.AddExternallyCreatedScreen(screen);
                screen.Canvas!.IsEnabled = screen.Raycaster!.IsEnabled = false;
                break;
            case FoldoutActionListDialog actions:
                actions.Init();
                break;
            case LevelUpMessage level:
                level.Init();
                break;
            case PeriodicRewardMessage coins:
                coins.Init();
                break;
        }
        return made;
    }

    /// <param name="prepare">Hands the screen what it shows.</param>
    public void Open<T>(int tabIndex = 0, int dataId = -1, Action<T>? prepare = null)
        where T : AbstractScreen
    {
        T screen = Get<T>();
        prepare?.Invoke(screen);
        (_made.GetValueOrDefault(typeof(FoldoutActionListDialog)) as FoldoutActionListDialog)?.Hide(true);
        UIManager.Instance.ChangeScreen(screen, tabIndex, dataId, true, false, null);
    }
}
