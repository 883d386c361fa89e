using Result = Game.Meta.MatchDoneEvent.RouletteResult;
using State = Game.Meta.MatchDoneEvent.RouletteResultState;

namespace Game.UI;

/// <summary>Test tool that repeatedly spins a roulette with configurable results.</summary>
public sealed class RouletteTest : Component
{
    public sealed class RouletteTestElement
    {
        public State state;

        /// <summary>In percent.</summary>
        public int chance;
        public int chanceDelta;
        public int energyRecoveryTimeout;
    }

    [Authored]
    private Roulette _roulette = null!;

    [Authored]
    private RouletteTestElement[] _elements = [];

    protected override void OnWake()
    {
        _roulette.ManadatoryInit();
        _roulette.Init(GetElements(), null);
        _roulette.onCircleDone += index =>
        {
            _roulette.Continue();
            Logger.Log($"Circle {index} done");
        };
        _roulette.onRouletteDone += () =>
        {
            StartRoulette();
            Logger.Log("Roulette done");
        };
    }

    public void StartRoulette()
    {
        _roulette.Init(GetElements(), null);
        _roulette.StartRoullete();
    }

    private Result[] GetElements() =>
        [
            .. _elements.Select(element => new Result
            {
                state = element.state,
                chance = element.chance / 100f,
                chanceDelta = element.chanceDelta / 100f,
                energyRecoveryTimeout = (uint)element.energyRecoveryTimeout,
            }),
        ];
}
