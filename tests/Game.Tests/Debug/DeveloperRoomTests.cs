/*
 * Plays a developer's way through the match room: join, set ready, chat, and start matchmaking
 * once all are ready. Clicks produce debug commands, which the fake server of the base class
 * collects in Commands, while Report pushes the room's state back as an event.
 */
using Engine;
using Game.Meta;

namespace Game.Tests;

public class DeveloperRoomTests : DeveloperTest
{
    [Fact]
    public void Developers_gather_talk_and_begin_a_match()
    {
        Click("Meta Debug");
        Click("Cheats2");
        Click("! Dev Match");
        Assert.Equal(["dm_join_vesk1"], Commands);
        Assert.True(IsShown("You are not part of this room."));
        Click("Join");

        Report(isReady: false);
        Click("Set Ready");
        // The only text box of the panel is empty.
        Desktop.ClickOverlay("");
        Desktop.Type("hi_there");
        Desktop.Tap(Key.Return);
        Run(0.1f);
        // The box was emptied by the first Return, so this one sends nothing: the expected list
        // has a single command for hi_there. Its underscore travels as "~", since underscores
        // separate the parts of a command.
        Desktop.Tap(Key.Return);
        Desktop.ClickOverlay("");
        Desktop.Type("bye");
        Click("Send");
        Assert.Equal(
            [
                "dm_join_vesk1",
                "dm_join_vesk1",
                "dm_ready_vesk1_1",
                "dm_say_vesk1_hi~there",
                "dm_say_vesk1_bye",
            ],
            Commands
        );

        Report(isReady: true);
        Run(0.5f);
        // Matchmaking is an ordinary request, so it lands in Asked and not in Commands.
        Assert.Contains(Asked, request => request is StartMatchmakingRequest);
        Assert.False(IsShown("DEV Match Making"));
    }

    private static void Report(bool isReady) =>
        Tell(
            new DevMatchMakingUpdateEvent
            {
                data = new()
                {
                    players =
                    [
                        new()
                        {
                            Name = "Me",
                            PlayerId = "me",
                            IsReady = isReady,
                        },
                    ],
                    allReady = isReady,
                },
            }
        );
}
