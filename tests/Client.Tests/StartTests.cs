using Engine;
using Game;

namespace Client.Tests;

public class StartTests : AppTest
{
    [Fact]
    public void The_way_to_the_lobby_loads_no_library_of_a_service_that_is_off()
    {
        Prefs.Set(PrelaunchScene.ConsentKey, 1);
        PrelaunchScene.Open();
        for (int i = 0; i < 100; i++)
            App.Frame(0.03f);
        Assert.Equal("Lobby", Scenes.Active);
        Assert.DoesNotContain(AppDomain.CurrentDomain.GetAssemblies(), assembly =>
            assembly.GetName().Name is { } name && (name.StartsWith("NATS") || name.StartsWith("AWS"))
        );
    }
}
