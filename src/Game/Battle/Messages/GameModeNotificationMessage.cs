/*
 * Carries a notification type, a team and up to eight text arguments, preceded by their count so
 * that the reader knows how many strings follow.
 */
using System.Runtime.InteropServices;
using KNet;

namespace Game;

/// <summary>Something in the match that every player should read.</summary>
public sealed class GameModeNotificationMessage() : AbstractMessage(GameMessageType.GameModeNotification)
{
    public const int MAX_PARAMS = 8;
    public const int MAX_ARG_LEN = 32;

    public EGameModeNotification notificationType;
    public TeamId teamId;
    public readonly List<string> args = [];

    public override void List(Fields f)
    {
        f.Enum(ref notificationType, 0, (int)EGameModeNotification.Count);
        f.Enum(ref teamId, 0, 3);
        // With ten arguments the count is 8: the last two stay in the list but are not sent.
        int count = Math.Min(args.Count, MAX_PARAMS);
        f.Int(ref count, 0, MAX_PARAMS);
        // The list needs its new length before the span is taken, because the strings are filled
        // in place.
        if (f.Fills)
            CollectionsMarshal.SetCount(args, count);
        foreach (ref string arg in CollectionsMarshal.AsSpan(args)[..count])
            f.String(ref arg, MAX_ARG_LEN);
    }
}
