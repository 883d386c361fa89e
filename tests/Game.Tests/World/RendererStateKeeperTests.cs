using Engine;

namespace Game.Tests.World;

public class RendererStateKeeperTests : GameTest
{
    [Fact]
    public void Hides_models_and_effects_except_below_excluded_objects_and_restores_their_state()
    {
        SceneObject body = new("Body"),
            hand = new("Hand", body),
            pocket = new("Pocket", body) { IsActive = false };
        Model shown = body.Add<Model>(),
            hidden = pocket.Add<Model>(),
            excluded = hand.Add<Model>();
        Emitter smoke = body.Add<Emitter>(),
            excludedSmoke = hand.Add<Emitter>();
        hidden.IsEnabled = false;

        RendererStateKeeper keeper = new();
        keeper.IsolateFromModification(hand);
        // Once more while they are hidden, as for an invisible character.
        for (int i = 0; i < 2; i++)
        {
            keeper.AddInstances(body);
            keeper.HideElements();
            Assert.Equal((false, false, false), (shown.IsEnabled, hidden.IsEnabled, smoke.IsShown));
            Assert.Equal((true, true), (excluded.IsEnabled, excludedSmoke.IsShown));
            Assert.True(smoke.IsEnabled);
        }
        keeper.RestoreInitialState();
        Assert.Equal((true, false, true), (shown.IsEnabled, hidden.IsEnabled, smoke.IsShown));
    }
}
