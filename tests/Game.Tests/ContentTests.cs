using Engine;

namespace Game.Tests;

[Collection("App")]
public class ContentTests
{
    [Fact]
    public void Every_file_of_content_is_sound()
    {
        App.Start(new AppOptions { Seed = 1, Data = Directory.CreateTempSubdirectory("skirmaro").FullName });
        System.Runtime.CompilerServices.RuntimeHelpers.RunModuleConstructor(
            typeof(Game.AbstractEnum).Module.ModuleHandle
        );
        var faults = ContentCheck.Run();
        Assert.True(faults.Count == 0, $"{faults.Count} faults\n" + string.Join('\n', faults));
    }
}
