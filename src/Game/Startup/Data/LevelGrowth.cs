namespace Game;

/// <summary>
/// How the statistics of heroes and weapons grow per level. A catalogue row only gives the values of level 1.
/// </summary>
public sealed class LevelGrowth
{
    public int levels = 20;

    /// <summary>Fraction of the first level's health or damage that each further level adds.</summary>
    public float power = 0.02f;
    public int gearScore = 10;

    /// <summary>Price of the second level; each further one costs <see cref="goldFactor"/> times as much.</summary>
    public float gold = 100;
    public float goldFactor = 1.24f;
    public float shards;
    public float shardsFactor = 1.2f;

    /// <summary>Seconds by which each level shortens the respawn.</summary>
    public float respawn;

    /// <summary>Value at a level; levels start at 1.</summary>
    public int Power(int first, int level) => (int)MathF.Round(first * (1 + power * (level - 1)));

    /// <summary>Rounded to the nearest 10.</summary>
    public int Gold(int level) =>
        level < 2 ? 0 : (int)(Math.Round(gold * Math.Pow(goldFactor, level - 2) / 10) * 10);

    public int Shards(int level) =>
        level < 2 ? 0 : (int)Math.Ceiling(Math.Round(shards * Math.Pow(shardsFactor, level - 2), 6));
}
