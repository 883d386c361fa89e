/*
 * Checks the foundation that game components rest on: per-frame events and singletons. Ticker
 * counts the events it gets and can fail on demand, which shows whether one faulty component
 * disturbs the others. The singleton tests cover creation on first use, replacement by a later
 * instance and release of the memory.
 */
using System.Runtime.CompilerServices;
using Engine;
using Utils;

namespace Game.Tests.Foundation;

public class ComponentTests : GameTest
{
    private sealed class Ticker : FastBehaviour
    {
        public int Frames,
            Steps;
        public bool Throws;

        protected override void OnWake()
        {
            base.OnWake();
            AddEvent(EventType.OnUpdate);
            AddEvent(EventType.OnFixedUpdate);
        }

        protected internal override void OnUpdateEvent()
        {
            Frames++;
            // Thrown after counting, so a frame that fails is still counted.
            if (Throws)
                throw new InvalidOperationException("on purpose");
        }

        protected internal override void OnFixedUpdateEvent() => Steps++;
    }

    [Fact]
    public void Events_follow_the_enabled_flag_and_survive_a_fault()
    {
        ExpectError("on purpose");
        Ticker[] tickers = Enumerable
            .Range(0, 3)
            .Select(i => new SceneObject($"{i}").Add<Ticker>())
            .ToArray();
        tickers[0].Throws = true;
        App.Frame(0.03f);
        // One frame of 0.03 seconds brings one update and two fixed steps, also to the components
        // after the one that throws.
        Assert.All(tickers, t => Assert.Equal((1, 2), (t.Frames, t.Steps)));
        Assert.Equal(0.03f, tickers[2].deltaTime, 0.0001f);

        tickers[0].IsEnabled = false;
        tickers[1].Object.Destroy();
        App.Frame(0.03f);
        App.Frame(0.03f);
        tickers[0].IsEnabled = true;
        App.Frame(0.03f);
        // The first misses the two frames in which it is disabled: 1 + 1 = 2. The second still
        // gets the frame after Destroy, which doesn't act at once: 1 + 1 = 2. The third gets all
        // four.
        Assert.Equal([2, 2, 4], tickers.Select(t => t.Frames));
    }

    [Fact]
    public void Managers_make_themselves_and_a_later_singleton_takes_over()
    {
        UpdateManager manager = UpdateManager.Instance;
        Assert.Equal("(singleton) Utils.UpdateManager", manager.Object.Name);
        manager.Object.DestroyNow();
        Assert.False(UpdateManager.Exists);
        Assert.True(UpdateManager.Instance.Exists());

        // Unlike UpdateManager, this singleton exists after it has been added to an object, and
        // the latest one added wins.
        Assert.False(AbstractEnumStorage.HasInstance);
        new SceneObject("first").Add<AbstractEnumStorage>();
        AbstractEnumStorage second = new SceneObject("second").Add<AbstractEnumStorage>();
        Assert.Same(second, AbstractEnumStorage.Instance);
    }

    private sealed class Referee : Singleton<Referee>;

    [Fact]
    public void The_singleton_of_an_earlier_scene_leaves_memory()
    {
        WeakReference first = ComeAndGo();
        Assert.Same(new SceneObject("second").Add<Referee>(), Referee.Instance);
        // Gives the engine time to drop its own references to the destroyed object before memory
        // is collected.
        App.Frame(0.03f);
        App.Frame(0.03f);
        GC.Collect();
        Assert.False(first.IsAlive);

        // Without inlining, the local variable ends with this method. Otherwise the caller's stack
        // could keep the referee alive and the test would fail for no real reason.
        [MethodImpl(MethodImplOptions.NoInlining)]
        static WeakReference ComeAndGo()
        {
            Referee referee = new SceneObject("first").Add<Referee>();
            referee.Object.DestroyNow();
            return new(referee);
        }
    }
}
