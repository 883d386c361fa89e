namespace Engine.Tests;

public class KeysTests : AppTest
{
    [Fact]
    public void Two_presses_during_a_long_frame_take_effect_one_after_the_other()
    {
        TestDesktop desktop = new();
        Start(new AppOptions { Desktop = desktop });
        for (int i = 0; i < 2; i++)
        {
            desktop.Press(Key.Escape);
            desktop.Release(Key.Escape);
        }
        List<bool> presses = [];
        for (int i = 0; i < 3; i++)
        {
            App.Frame(0.5f);
            presses.Add(Keys.WentDown(Key.Escape));
        }
        Assert.Equal([true, true, false], presses);
    }
}
