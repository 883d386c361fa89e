namespace Game;

/// <summary>Recorded input that drives a scripted character.</summary>
public sealed class CharacterInputSequence : Asset
{
    public sealed class Input
    {
        public int timing;
        public PlayerInput input;
    }

    public sealed class ActionInput
    {
        public int timing;
        public PlayerActionInput input;
    }

    public List<Input> _inputs = [];
    public List<ActionInput> _actionInputs = [];

    [Pending("records movement")]
    public void Add(PlayerInput input) { }

    [Pending("records actions")]
    public void Add(PlayerActionInput input) { }

    [Pending("the movement of this moment")]
    public PlayerInput GetInput() => default;

    [Pending("the next action that is due")]
    public bool GetActionInput(ref int lastTiming, out PlayerActionInput input)
    {
        input = default;
        return false;
    }

    public void Clear()
    {
        _inputs.Clear();
        _actionInputs.Clear();
    }
}
