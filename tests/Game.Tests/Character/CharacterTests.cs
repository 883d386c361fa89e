using System.Numerics;
using Engine;
using KNet;

namespace Game.Tests.Character;

/// <summary>An offline match in the dockyard, steered by hand.</summary>
[Collection("App")]
public class CharacterTests
{
    private readonly BattleManager _battle;
    private readonly Game.Character _local;

    public CharacterTests()
    {
        App.Start(new AppOptions { Seed = 1, Data = Directory.CreateTempSubdirectory("skirmaro").FullName });
        List<string> errors = [];
        Log.Written += line =>
        {
            if (line.Kind >= LogKind.Error)
                errors.Add(line.Text);
        };
        ClientManager.Instance.EnterOfflineMatch(LevelsConfig.Instance.levels[0].id, TeamId.GANG, false);
        for (int i = 0; ClientManager.Instance.State != ClientState.Playing && i < 300; i++)
            App.Frame(0.03f);
        _battle = BattleManager.Instance;
        _local = _battle.LocalCharacter!;
        Assert.Empty(errors);
        // The screen's input stays out of it.
        _local.Player!.forceAiControlled = true;
    }

    private void Play(float seconds, PlayerInput input, PlayerActionInput action = default)
    {
        for (float time = 0; time < seconds; time += 0.03f)
        {
            _local.input.ApplyInput(input);
            _local.input.ApplyActionInput(action);
            action = default;
            App.Frame(0.03f);
        }
    }

    [Fact]
    public void Walks_where_it_is_sent()
    {
        Vector3 start = _local.Object.Position;
        Play(2, new() { speed = 1, direction = 90 });
        Vector3 way = _local.Object.Position - start;
        Assert.Equal(90, _local.Object.Angles.Y, 0.5f);
        Assert.InRange(way.X, 5, 11);
    }
}
