using Engine;
using Game;
using Game.UI;
using Game.UI2;

namespace Client;

/// <summary>Shows a screen as in the game, or a single UI prefab on a plain background.</summary>
internal sealed class ScreenPreview : Component
{
    public static void Build(string name)
    {
        if (LegacySamples.Has(name))
        {
            LegacySamples.Begin(name);
            return;
        }
        if (Enum.TryParse(name, out UIScreens screen))
        {
            if (screen == UIScreens.FriendsScreen)
                SampleFriends.Begin();
            Assets.Get<SceneObject>("screens/Frame").Clone();
            new SceneObject("Stand").Add<ScreenPreview>().Run(Open(screen));
            return;
        }
        Camera eye = new SceneObject("Camera").Add<Camera>();
        eye.Clear = ClearMode.Color;
        eye.Background = new(0.33f, 0.38f, 0.44f);
        SceneObject stand = new("Stand");
        stand.Add<Canvas>();
        stand.Add<CanvasScaler>();
        Assets.Get<SceneObject>(name).Clone(stand).IsActive = true;
    }

    private static IEnumerator<Wait> Open(UIScreens screen)
    {
        while (!GameUI.Instance.IsInitialized)
            yield return Wait.Frame;
        if (screen == UIScreens.FriendsScreen)
            SampleFriends.Join();
        // The lobby opens automatically.
        if (screen != UIScreens.MainScreen)
            ScreenSamples.Open(screen);
    }
}
