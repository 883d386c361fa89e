namespace Game.Tests.Online;

public sealed class OnlineHarbourTests : OnlineLevelTest
{
    [Theory]
    [InlineData("FerryTerminal", 2)]
    [InlineData("NewYard", 10)]
    [InlineData("LostLuggage", 12)]
    [InlineData("RingRoad", 14)]
    public void Every_mode_hero_and_vehicle_shows_on_clients(string level, int firstHero) =>
        PlayOn(level, firstHero);
}
