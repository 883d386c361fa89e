using System.Numerics;
using Engine;
using KNet;

namespace Game.Tests.KNet;

public sealed class PlaybackTests : GameTest
{
    private const int Step = 15;
    private const int Steps = 400;

    /// <summary>0.1 s in whole ticks.</summary>
    private const int Delay = 90;

    private readonly record struct State(Vector3 Place, Quaternion Turn, int Count, bool IsLit);

    private string Content => Path.Combine(Data, "content");

    [Fact]
    public void A_recorded_scene_plays_back_the_same_states()
    {
        Directory.CreateDirectory(Path.Combine(Content, "records"));
        foreach (string name in (string[])["cart", "lamp"])
            File.WriteAllText(
                Path.Combine(Content, "records", name + ".json"),
                """{ "$type": "RecordStorage" }"""
            );
        (Dictionary<int, State> recorded, List<(int time, bool value)> rung) = Run(RecordStatus.Record);

        foreach (string file in Directory.GetFiles(Path.Combine(Data, "records")))
            File.Copy(file, Path.Combine(Content, "records", Path.GetFileName(file)), true);
        (Dictionary<int, State> played, List<(int time, bool value)> heard) = Run(RecordStatus.Play);

        // States are recorded every second step.
        for (int time = 2 * Step; time + Delay <= Steps * Step; time += 2 * Step)
        {
            State then = recorded[time],
                now = played[time + Delay];
            Assert.True(Vector3.Distance(then.Place, now.Place) < 0.01f, $"at {time}: {then}, {now}");
            Assert.True(
                MathF.Abs(Quaternion.Dot(then.Turn, now.Turn)) > 0.9999f,
                $"at {time}: {then}, {now}"
            );
            Assert.Equal((time, then.Count, then.IsLit), (time, now.Count, now.IsLit));
        }
        Assert.Equal(3, rung.Count);
        Assert.Equal(rung.Select(ring => (ring.time + Delay, ring.value)), heard);
    }

    /// <summary>The cart moves only while it is recorded.</summary>
    private (Dictionary<int, State> states, List<(int time, bool value)> rings) Run(RecordStatus status)
    {
        Directory.CreateDirectory(Path.Combine(Content, "scenes"));
        File.WriteAllText(
            Path.Combine(Content, "scenes", "Stage.xml"),
            $"""
            <Scene>
              <Object name="Stage">
                <Director recordStatus="{status}" playOnAwake="true" playDelay="0.1" />
                <Object name="Cart">
                  <NetworkIdentity rename="false" recordStorage="cart" />
                  <SyncTransformComponent />
                  <SyncIntVarComponent><vars><Var maxValue="100" /></vars></SyncIntVarComponent>
                  <TriggerBoolComponent />
                </Object>
                <Object name="Lamp"><NetworkIdentity rename="false" recordStorage="lamp" /><SyncEnabledComponent /></Object>
              </Object>
            </Scene>
            """
        );
        App.Start(
            new AppOptions
            {
                Seed = 1,
                Content = Content,
                Data = Data,
            }
        );
        NetworkEnviroment.Init(NetworkType.Offline, new NetworkConfig());
        Scenes.Load("Stage");
        App.Frame(0);
        NetworkEnviroment.World.Init(true);
        NetworkEnviroment.World.Prepare();
        Stagehand hand = Scenes.Find<Director>()!.Object.Add<Stagehand>();
        for (int i = 0; i < Steps; i++)
            App.Frame(Step / 1000f);
        App.Quit();
        App.Frame(0);
        NetworkEnviroment.World.Shutdown();
        NetworkEnviroment.Shutdown();
        return (hand.States, hand.Rings);
    }

    private sealed class Stagehand : Component
    {
        public readonly Dictionary<int, State> States = [];
        public readonly List<(int time, bool value)> Rings = [];

        private SceneObject Cart => Object.Find("Cart")!;
        private SceneObject Lamp => Object.Find("Lamp")!;
        private SyncIntVarComponent Counter => Cart.Get<SyncIntVarComponent>()!;
        private TriggerBoolComponent Bell => Cart.Get<TriggerBoolComponent>()!;
        private static int Now => NetworkEnviroment.TimeManager.CurrentTime;

        protected override void OnWake() =>
            Bell.OnTrigger += msg => Rings.Add((Now, ((TriggerBoolComponent.TriggerBoolMessage)msg).value));

        protected override void OnStep()
        {
            NetworkEnviroment.TimeManager.FixedUpdate();
            if (Object.Get<Director>()!.RecordStatus == RecordStatus.Record)
                Act();
            NetworkEnviroment.World.FixedUpdate();
        }

        private void Act()
        {
            // It stops for a while in the middle.
            float way = (Now - Math.Clamp(Now - 2000, 0, 1000)) / 1000f;
            Cart.Position = new(5 * MathF.Sin(way), 0, 3 * way);
            Cart.Angles = new(0, 50 * way, 10 * way);
            Counter.SetValue(0, Now / 600);
            Lamp.IsActive = Now / 900 % 2 == 0;
            if (Now % 1800 != 0)
                return;
            Rings.Add((Now, Bell.value ^= true));
            Bell.Trigger();
        }

        protected override void OnFrame()
        {
            NetworkEnviroment.World.Update();
            States[Now] = new(Cart.Position, Cart.Rotation, Counter.GetValue(0), Lamp.IsActive);
        }
    }
}
