/*
 * Builds one bot's picture of the control points: who stands on each, whether it is worth visiting
 * and where the bot itself is. GetDataForControlPoints has GetDataForSinglePoint judge each point
 * and sorts the results into the ControlPointsData kept in the bot's context. A caller can pass
 * its own usability test; otherwise IsUsablePointDefault decides.
 */
using Game.AI;

namespace Game;

// Control point data for bots.
public abstract partial class AbstractGameLogic
{
    /// <summary>Whether a point is worth going to.</summary>
    public delegate bool IsUsablePointDelegate(
        IReadOnlyList<NavigationManager.ObjectivePoint> points,
        AIContext context,
        ControlPoint point
    );

    /// <param name="ownerOnPoint">The bot is on the point.</param>
    public readonly record struct CapturePointAiData(
        bool ownerOnPoint,
        int numAlliesOnPoint,
        int numEnemiesOnPoint,
        bool isUsablePoint,
        NavigationManager.ObjectivePoint? objective
    )
    {
        /// <summary>
        /// True for a point without allies, or where the enemies fall short of the allies by at
        /// most numEnemiesDiff. With 3 allies and a difference of 1, 2 enemies are enough and 1
        /// isn't.
        /// </summary>
        public bool ShouldGoToThisPointByEnemyCount(int numEnemiesDiff) =>
            numAlliesOnPoint == 0 || numEnemiesOnPoint >= numAlliesOnPoint - numEnemiesDiff;
    }

    /// <summary>The state of all points from one bot's perspective. Reused between calls.</summary>
    public sealed class ControlPointsData
    {
        public readonly Dictionary<ControlPoint, CapturePointAiData> points = [];

        /// <summary>The point that the bot is on.</summary>
        public ControlPoint? ownerPoint;
        public readonly List<ControlPoint> usablePointsWithoutCurrentOne = [];
        public readonly List<ControlPoint> allUsablePoints = [];
    }

    public ControlPointsData GetDataForControlPoints(
        IReadOnlyList<NavigationManager.ObjectivePoint> points,
        AIContext context,
        IsUsablePointDelegate? isUsable
    )
    {
        // The same object is refilled on each call for this context, so a result holds only until
        // the next call.
        ControlPointsData data = context.controlPointData ??= new();
        data.ownerPoint = null;
        data.points.Clear();
        data.usablePointsWithoutCurrentOne.Clear();
        data.allUsablePoints.Clear();
        for (int i = 0; i < points.Count; i++)
        {
            ControlPoint point = points[i].ControlPoint;
            CapturePointAiData single = GetDataForSinglePoint(points, points[i], context, isUsable);
            data.points[point] = single;
            // Set before the usability test, so the bot's own point is known even if it isn't
            // usable.
            if (single.ownerOnPoint)
                data.ownerPoint = point;
            if (!single.isUsablePoint)
                continue;
            data.allUsablePoints.Add(point);
            if (!single.ownerOnPoint)
                data.usablePointsWithoutCurrentOne.Add(point);
        }
        return data;
    }

    /// <summary>
    /// The default test runs only when isUsable is null; a false from the delegate stands.
    /// </summary>
    private static CapturePointAiData GetDataForSinglePoint(
        IReadOnlyList<NavigationManager.ObjectivePoint> points,
        NavigationManager.ObjectivePoint objective,
        AIContext context,
        IsUsablePointDelegate? isUsable
    )
    {
        ControlPoint point = objective.ControlPoint;
        ControlPointEntrance entrance = point.Entrance;
        // Any team but GANG counts as defending. With 2 attackers and 1 defender inside, a GANG
        // bot gets 2 allies and 1 enemy, a SWAT bot the reverse.
        bool isAttacker = context.owner.GetTeamId() == TeamId.GANG;
        return new(
            entrance.Characters.Contains(context.owner),
            isAttacker ? entrance.AttackersInside : entrance.DefendersInside,
            isAttacker ? entrance.DefendersInside : entrance.AttackersInside,
            isUsable?.Invoke(points, context, point) ?? IsUsablePointDefault(point),
            objective
        );
    }

    public static bool IsUsablePointDefault(ControlPoint point) =>
        point.syncData.state != ControlPoint.State.Inactive && !point.IsPointHiddenNow;
}
