using System.Numerics;

namespace Engine.Tests.Animation;

public class AnimatorTests : AppTest
{
    private static readonly int Speed = Animator.Id("speed");
    private static readonly int Strafe = Animator.Id("strafe");
    private static readonly int Mount = Animator.Id("mount");
    private static readonly int Swap = Animator.Id("swap");
    private static readonly int CanFire = Animator.Id("canFire");

    [Theory]
    [InlineData(1f, 1)]
    [InlineData(0.1f, 10)]
    [InlineData(0.016f, 70)]
    public void The_rules_of_a_state_come_once_and_in_order(float seconds, int times)
    {
        (Animator animator, Notes notes) = Make();
        animator.Advance(0);
        animator.Trigger(Mount);
        for (int i = 0; i < times; i++)
            animator.Advance(seconds);
        Assert.Equal(["in mount", "step 1", "step 2", "out mount", "in seat"], notes.Lines);
    }

    [Fact]
    public void A_revived_character_can_fire_and_swap()
    {
        (Animator animator, Notes notes) = Make();
        animator.Advance(0);
        animator.Trigger(Swap);
        animator.Advance(0.2f);
        Assert.False(animator.GetBool(CanFire));

        animator.Object.IsActive = false;
        animator.Object.IsActive = true;
        notes.Lines.Clear();
        animator.Advance(0.1f);
        Assert.True(animator.GetBool(CanFire));
        Assert.Empty(notes.Lines);

        animator.Trigger(Swap);
        animator.Advance(0.2f);
        Assert.False(animator.GetBool(CanFire));
        animator.Advance(0.4f);
        Assert.True(animator.GetBool(CanFire));
        Assert.Equal(["draw 1"], notes.Lines);
    }

    [Fact]
    public void Travel_is_the_sum_of_the_directions()
    {
        (Animator animator, _) = Make();
        animator.Object.Angles = new Vector3(0, 90, 0);
        animator.Set(Speed, 0.8f);
        animator.Set(Strafe, -0.5f);
        animator.Advance(0.3f);
        animator.Advance(0.7f);
        // 0.8 of 5 m/s forward, which is +x here, and half of 4 m/s to the left, which is +z.
        Near(new Vector3(4, 0, 2), animator.Object.Position);

        MotionEar ear = animator.Object.Add<MotionEar>();
        animator.Advance(1);
        Near(new Vector3(4, 0, 2), ear.Heard);
        Near(new Vector3(4, 0, 2), animator.Object.Position);
    }

    [Fact]
    public void A_limb_read_without_a_window_has_its_pose()
    {
        (Animator animator, _) = Make();
        SceneObject hand = animator.Object.Find("Hips/Hand")!;
        SceneObject ring = new("Ring", hand) { LocalPosition = new Vector3(0, 0, 1) };
        animator.Advance(0);
        Near(new Vector3(0, 1, 2), ring.Position);
        animator.Play("seat");
        animator.Advance(0.1f);
        // The hips move down by half a metre and the hand rotates upwards.
        Near(new Vector3(0, 1.5f, 1), ring.Position);
    }

    [Fact]
    public void A_clip_ends_once()
    {
        Notes notes = new SceneObject("Prop").Add<Notes>();
        ClipPlayer player = notes.Object.Add<ClipPlayer>();
        player.Clips = Clips();
        player.Ended += () => notes.Lines.Add("end");
        player.Play("mount");
        for (int i = 0; i < 12; i++)
            App.Frame(0.1f);
        Assert.Equal(["step 1", "step 2", "end"], notes.Lines);
        Assert.False(player.IsPlaying);
    }

    [Fact]
    public void A_panel_slides_and_fades_from_where_its_layout_put_it()
    {
        SceneObject canvas = new("Canvas");
        canvas.Add<Canvas>();
        SceneObject panel = new("Panel", canvas);
        UiRect rect = panel.Add<UiRect>();
        rect.AnchoredPosition = new Vector2(30, 40);
        CanvasGroup group = panel.Add<CanvasGroup>();
        ClipPlayer player = panel.Add<ClipPlayer>();
        player.Clips = new ClipSet
        {
            Clips =
            {
                ["show"] = new AnimationClip
                {
                    Move = { [""] = [new ClipKey(0, -200), new ClipKey(1)] },
                    Fade = { [""] = [new ClipKey(0), new ClipKey(1, 1)] },
                },
            },
        };
        player.Play("show");
        Assert.Equal((new Vector2(-170, 40), 0), (rect.AnchoredPosition, group.Alpha));
        player.Advance(2);
        Assert.Equal((new Vector2(30, 40), 1), (rect.AnchoredPosition, group.Alpha));
    }

    private static void Near(Vector3 expected, Vector3 actual) =>
        Assert.True(Vector3.Distance(expected, actual) < 1e-3f, $"{expected} expected, {actual} found");

    private static (Animator, Notes) Make()
    {
        SceneObject body = new("Body");
        SceneObject hips = new("Hips", body) { LocalPosition = new Vector3(0, 1, 0) };
        _ = new SceneObject("Hand", hips) { LocalPosition = new Vector3(0, 0, 1) };
        Notes notes = body.Add<Notes>();
        Animator animator = body.Add<Animator>();
        animator.Graph = new AnimatorGraph
        {
            Clips = Clips(),
            Parameters = { ["canFire"] = 1 },
            Triggers = { "mount", "swap" },
            Layers =
            {
                new GraphLayer
                {
                    States =
                    {
                        ["walk"] = new GraphState
                        {
                            Mix = new ClipBlend
                            {
                                X = "strafe",
                                Y = "speed",
                                Rings =
                                {
                                    new ClipBlendRing { Forward = "forward", Left = "left" },
                                },
                            },
                        },
                        ["mount"] = new GraphState { Clip = "mount", Hooks = { new Note("mount") } },
                        ["seat"] = new GraphState { Clip = "seat", Hooks = { new Note("seat") } },
                    },
                    Transitions =
                    {
                        new GraphTransition { To = "mount", When = { "mount" } },
                        new GraphTransition
                        {
                            From = "mount",
                            To = "seat",
                            AtEnd = true,
                        },
                    },
                },
                new GraphLayer
                {
                    States =
                    {
                        ["hold"] = new GraphState(),
                        ["swap"] = new GraphState
                        {
                            Clip = "swap",
                            Hooks =
                            {
                                new SetParameter
                                {
                                    Parameter = "canFire",
                                    Enter = 0,
                                    Leave = 1,
                                },
                            },
                        },
                    },
                    Transitions =
                    {
                        new GraphTransition { To = "swap", When = { "swap" } },
                        new GraphTransition
                        {
                            From = "swap",
                            To = "hold",
                            AtEnd = true,
                        },
                    },
                },
            },
        };
        return (animator, notes);
    }

    private static ClipSet Clips() =>
        new()
        {
            Clips =
            {
                ["forward"] = new AnimationClip { Loops = true, Travel = new Vector3(0, 0, 5) },
                ["left"] = new AnimationClip { Loops = true, Travel = new Vector3(-4, 0, 0) },
                ["mount"] = new AnimationClip
                {
                    Length = 0.5f,
                    Events =
                    {
                        new ClipEvent
                        {
                            At = 1,
                            Call = "Step",
                            Value = 2,
                        },
                        new ClipEvent { Call = "Step", Value = 1 },
                    },
                },
                ["seat"] = new AnimationClip
                {
                    Move = { ["Hips"] = [new ClipKey(0, Y: -0.5f)] },
                    Turn = { ["Hand"] = [new ClipKey(0, -90)] },
                },
                ["swap"] = new AnimationClip
                {
                    Length = 0.5f,
                    Events =
                    {
                        new ClipEvent
                        {
                            At = 0.5f,
                            Call = "Draw",
                            Value = 1,
                        },
                    },
                },
            },
        };

    private sealed class Notes : Component
    {
        public readonly List<string> Lines = [];

        private void Step(int value) => Lines.Add($"step {value}");

        private void Draw(int value) => Lines.Add($"draw {value}");
    }

    private sealed class Note(string state) : StateHook
    {
        public override void Entered(Animator animator) => Write(animator, "in");

        public override void Left(Animator animator) => Write(animator, "out");

        private void Write(Animator animator, string what) =>
            animator.Object.Get<Notes>()!.Lines.Add($"{what} {state}");
    }

    private sealed class MotionEar : Component
    {
        public Vector3 Heard;

        protected override void OnRootMotion() => Heard += Object.Get<Animator>()!.DeltaPosition;
    }
}
