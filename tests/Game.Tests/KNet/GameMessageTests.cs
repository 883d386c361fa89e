using KNet;

namespace Game.Tests.KNet;

[Collection("App")]
public class GameMessageTests
{
    private readonly BinaryStream _stream = new(new byte[512]);

    private T Send<T>(T message)
        where T : AbstractMessage, new()
    {
        _stream.Reset();
        Assert.True(message.SerializeData(_stream));
        int bits = _stream.Offset;
        _stream.Reset();
        T arrived = new();
        arrived.Deserialize(_stream);
        Assert.False(_stream.HasFailed);
        Assert.Equal(bits, _stream.Offset);
        return arrived;
    }

    [Fact]
    public void Movement_takes_sixty_bits_and_an_idle_stick_arrives_idle()
    {
        PlayerInput input = Send(
            new PlayerInputMessage
            {
                input = new()
                {
                    speed = 0.5f,
                    strafe = 0.004f,
                    direction = 90,
                },
            }
        ).input;
        Assert.Equal(60, _stream.Offset);
        Assert.Equal(0.4980392f, input.speed, 0.000001f);
        Assert.Equal(0, input.strafe);
        Assert.Equal(90.00275f, input.direction, 0.00001f);
    }

    [Fact]
    public void The_action_button_travels_ninth()
    {
        Send(new PlayerActionInputMessage { input = new() { actionButton = true } });
        Assert.Equal(
            "0000000010",
            string.Concat(Enumerable.Range(0, 10).Select(i => _stream.GetBit(i) ? '1' : '0'))
        );
    }

    [Fact]
    public void Values_out_of_range_arrive_at_its_ends()
    {
        GameResultMessage result = Send(new GameResultMessage { winnerTeam = TeamId.NONE, GangScore = 5000 });
        Assert.Equal((TeamId.NONE, 2048, 27), (result.winnerTeam, result.GangScore, _stream.Offset));

        GameModeNotificationMessage note = new() { teamId = TeamId.NONE };
        for (int i = 0; i < 10; i++)
            note.args.Add($"argument {i} is far too long");
        note = Send(note);
        Assert.Equal((TeamId.GANG, 8, "argument 7 is fa"), (note.teamId, note.args.Count, note.args[7]));
    }

    [Fact]
    public void Respawn_times_travel_whole()
    {
        PlayerStateValueMessage message = new();
        message.data.respawnTimePerPreset[2] = 30000;
        message.data.deathCountPerPreset[1] = 3;
        message.data.ForcedRespawnTime = 90000;
        BattleManager.Player.SyncData data = Send(message).data;
        Assert.False(data.IsDifferent(message.data));
        Assert.Equal(3 * (8 + 17) + 4 * 17, _stream.Offset);
    }

    [Fact]
    public void Any_bytes_make_some_message_or_a_failure()
    {
        Random random = new(2);
        byte[] bytes = new byte[60];
        AbstractMessage[] messages =
        [
            new PlayerInputMessage(),
            new GameModeNotificationMessage(),
            new GamePlayFxMessage(),
            new ServerPlayerStatsMessage(),
            new PlayerStateValueMessage(),
            new DebugMessage(),
        ];
        for (int round = 0; round < 5000; round++)
        {
            random.NextBytes(bytes);
            _stream.Init(bytes, random.Next(bytes.Length));
            messages[round % messages.Length].Deserialize(_stream);
        }
    }
}
