namespace Game.AI;

/// <summary>Where bots can walk.</summary>
public sealed class Grid : Singleton<Grid>
{
    public enum NodePositionType
    {
        Any,
        Center,
        Left,
        Right,
    }

    /// <summary>Battle time of the last refresh.</summary>
    public int UpdateTime { get; private set; }

    [Pending("carves moving obstacles anew")]
    public void UpdateGrid() => UpdateTime = KNet.NetworkEnviroment.TimeManager.CurrentTime;
}
