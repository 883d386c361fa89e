using Game;
using KNet;

namespace Client.Tests;

/// <summary>Runs the game in the tests' own process, where there is room for one, and leaves nothing of it behind.</summary>
[Collection("App")]
public abstract class InProcessTest : IDisposable
{
    protected readonly string Data = Directory.CreateTempSubdirectory("skirmaro").FullName;

    public virtual void Dispose()
    {
        if (NetworkEnviroment.IsActive)
        {
            NetworkEnviroment.World.Shutdown();
            NetworkEnviroment.Shutdown();
        }
        Engine.App.Start(new() { Data = Data });
        LocalSettings.Forget();
        Account.Forget();
        Directory.Delete(Data, true);
    }
}
