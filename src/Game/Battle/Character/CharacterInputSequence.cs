using KNet;

namespace Game;

/// <summary>Recorded input that controls a scripted character. Entries are sorted by battle time.</summary>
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

    /// <summary>Movement input is only recorded if it differs from the last entry by more than this.</summary>
    private const float Precision = 0.001f;

    public List<Input> _inputs = [];
    public List<ActionInput> _actionInputs = [];

    private static int Now => NetworkEnviroment.TimeManager.CurrentTime;

    public void Add(PlayerInput input)
    {
        if (
            _inputs is [.., { input: var last }]
            && MathUtils.IsNearlyEqual(last.speed, input.speed, Precision)
            && MathUtils.IsNearlyEqual(last.strafe, input.strafe, Precision)
            && MathUtils.IsNearlyEqual(last.direction, input.direction, Precision)
        )
            return;
        _inputs.Add(new() { timing = Now, input = input });
    }

    public void Add(PlayerActionInput input)
    {
        if (
            input.firstAbilityButton
            || input.secondAbilityButton
            || input.contextButton
            || input.crouchButton
            || input.dashButton
            || input.switchWeapon
            || input.reloadWeapon
        )
            _actionInputs.Add(new() { timing = Now, input = input });
    }

    /// <summary>The movement input for the current battle time.</summary>
    public PlayerInput GetInput()
    {
        for (int i = _inputs.Count - 1; i >= 0; i--)
            if (_inputs[i].timing <= Now)
                return _inputs[i].input;
        return default;
    }

    /// <summary>Gets the next action whose time has come. Returns false if there is none.</summary>
    public bool GetActionInput(ref int lastTiming, out PlayerActionInput input)
    {
        foreach (ActionInput entry in _actionInputs)
        {
            if (entry.timing <= lastTiming || entry.timing > Now)
                continue;
            lastTiming = entry.timing;
            input = entry.input;
            return true;
        }
        input = default;
        return false;
    }

    public void Clear()
    {
        _inputs.Clear();
        _actionInputs.Clear();
    }
}
