using KNet;

namespace Game.Tests.KNet;

/// <summary>A client tells packet loss from an object at rest.</summary>
public sealed class MotionTests : GameTest
{
    private readonly Level _level;

    public MotionTests()
    {
        _level = Level.Start(NetworkType.Client);
        NetworkEnviroment.World.Init(false);
        NetworkEnviroment.World.Prepare();
    }

    public override void Dispose()
    {
        NetworkEnviroment.World.Shutdown();
        NetworkEnviroment.Shutdown();
        base.Dispose();
    }

    /// <summary>The cart is at 0 at 1020 ms and at 15 at 1170 ms. Packets without it arrived up to a time in between.</summary>
    [Theory]
    [InlineData(1020, 1030, 1)]
    [InlineData(1020, 1160, 14)]
    [InlineData(1140, 1130, 0)]
    [InlineData(1140, 1150, 5)]
    [InlineData(1110, 1130, 5)]
    public void A_cart_sets_out_after_the_last_packet_that_came_without_it(int heardUntil, int shown, float x)
    {
        ReceiveCart(1020, 0);
        for (int time = 1050; time <= heardUntil; time += 30)
            Receive(_level.Scores, _level.Scores.GetEmptyMessage(), time);
        ReceiveCart(1170, 15);

        _level.Cart.ClientUpdate(shown);
        Assert.Equal(x, _level.Cart.Object.Position.X, 0.01f);
    }

    private void ReceiveCart(int time, float x)
    {
        SyncTransformComponent.SyncTransformMessage state = (SyncTransformComponent.SyncTransformMessage)
            _level.Cart.GetEmptyMessage();
        state.position = new(x, 0, 0);
        Receive(_level.Cart, state, time);
    }

    private static void Receive(AbstractSyncComponent component, AbstractSyncMessage state, int time)
    {
        BinaryStream stream = new(new byte[64]);
        state.syncObjectId = component.syncObjectId;
        state.SerializeData(stream);
        state.Release();
        stream.Init(stream.Buffer, stream.Buffer.Length);
        Assert.False(NetworkEnviroment.Client.HandleSyncMessage(stream, component.GetSyncType(), time));
    }
}
