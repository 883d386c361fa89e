namespace Engine.Tests.Objects;

public class TaskTests : AppTest
{
    private readonly List<string> _calls = [];
    private Coroutine? _self;

    private sealed class Owner : Component;

    [Fact]
    public void Waits_end_when_they_should()
    {
        Owner owner = new SceneObject("o").Add<Owner>();
        Coroutine task = owner.Run(Body());
        Assert.Equal(["first"], _calls);
        App.Frame(0.03f);
        Assert.Equal("frame,end", string.Join(",", _calls.Skip(1)));
        App.Frame(0.03f);
        Assert.Equal(["step 3"], _calls.Skip(3));
        App.Frame(0.03f);
        Assert.Equal(4, _calls.Count);
        App.Frame(0.03f);
        App.Frame(0.03f);
        Assert.Equal(["seconds", "inner", "inner done"], _calls.Skip(4));
        Assert.True(task.IsDone);

        IEnumerator<Wait> Body()
        {
            _calls.Add("first");
            yield return Wait.Frame;
            _calls.Add("frame");
            yield return Wait.EndOfFrame;
            _calls.Add("end");
            yield return Wait.Step;
            _calls.Add($"step {Clock.StepCount}");
            yield return Wait.Seconds(0.07f);
            _calls.Add("seconds");
            yield return Wait.For(Inner());
            _calls.Add("inner done");
        }

        IEnumerator<Wait> Inner()
        {
            _calls.Add("inner");
            yield break;
        }
    }

    [Fact]
    public void Tasks_end_with_the_activity_of_the_object_not_with_the_component()
    {
        Owner disabled = new SceneObject("a").Add<Owner>();
        Owner switchedOff = new SceneObject("b").Add<Owner>();
        disabled.Run(Count("a"));
        switchedOff.Run(Count("b"));
        disabled.IsEnabled = false;
        switchedOff.Object.IsActive = false;
        switchedOff.Object.IsActive = true;
        App.Frame(0.01f);
        Assert.Equal(["a"], _calls);

        IEnumerator<Wait> Count(string name)
        {
            yield return Wait.Frame;
            _calls.Add(name);
        }
    }

    [Fact]
    public void A_task_that_stops_itself_finishes_its_stretch_and_one_that_fails_ends()
    {
        ExpectError("on purpose");
        Owner owner = new SceneObject("o").Add<Owner>();
        _self = owner.Run(Suicide());
        Coroutine failing = owner.Run(Fail());
        Coroutine waiting = owner.Run(Waiter(failing));
        App.Frame(0.01f);
        App.Frame(0.01f);
        Assert.Equal(["stopped", "waited"], _calls);
        Assert.True(failing.IsDone && waiting.IsDone);

        IEnumerator<Wait> Suicide()
        {
            yield return Wait.Frame;
            _self!.Stop();
            _calls.Add("stopped");
            yield return Wait.Seconds(100);
            _calls.Add("never");
        }

        static IEnumerator<Wait> Fail()
        {
            yield return Wait.Frame;
            throw new InvalidOperationException("on purpose");
        }

        IEnumerator<Wait> Waiter(Coroutine other)
        {
            yield return Wait.For(other);
            _calls.Add("waited");
        }
    }
}
