/*
 * Carries the winning team and the two scores, each listed with the range 0 to 2048.
 */
using KNet;

namespace Game;

/// <summary>The battle is over.</summary>
public sealed class GameResultMessage() : AbstractMessage(GameMessageType.GameResult)
{
    public TeamId winnerTeam;
    public int GangScore;
    public int SwatScore;

    public override void List(Fields f)
    {
        // The range starts at -1, so it also admits a value below zero.
        f.Enum(ref winnerTeam, -1, 3);
        f.Int(ref GangScore, 0, 2048);
        f.Int(ref SwatScore, 0, 2048);
    }
}
