using Engine;
using Game.UI;

namespace Game.Tests;

public class OlderSamplesTests : GameTest
{
    public static TheoryData<string> Names => [.. OlderSamples.Names];

    public override void Dispose()
    {
        Clan.Clear();
        ChatEngineManager.Service = null;
        base.Dispose();
    }

    [Theory]
    [MemberData(nameof(Names))]
    public void Every_older_screen_opens_without_an_error(string name)
    {
        OlderSamples.Begin(name);
        Run(2);
        Assert.Empty(Logged.Where(entry => entry.Kind >= LogKind.Error).Select(entry => entry.Text));
    }
}
