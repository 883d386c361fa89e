namespace Game.Tests.Online;

public sealed class OnlineTownTests : OnlineLevelTest
{
    [Theory]
    [InlineData("OldTown", 0)]
    [InlineData("Depot", 4)]
    [InlineData("TaxSeason", 6)]
    [InlineData("ParadeDay", 16)]
    public void Every_mode_hero_and_vehicle_shows_on_clients(string level, int firstHero) =>
        PlayOn(level, firstHero);
}
