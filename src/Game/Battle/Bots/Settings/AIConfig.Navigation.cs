using Game.AI;

namespace Game;

// Bot settings for the objectives of each game mode.
public sealed partial class AIConfig
{
    public struct NavigationSettings()
    {
        public ControlPointInfluenceSettings SharedInfluenceSettings = new();
        public ControlNavSettings ControlSettings = new();
        public PointHintSettings CapturePointsSettings = new();
        public DeathmatchNavSettings DeathmatchSettings = new();
        public PointHintSettings DominationSettings = new();
        public ScavengingNavSettings ScavengingSettings = new();
    }

    public struct ControlPointInfluenceSettings()
    {
        /// <summary>Distance in metres over which a character's influence fades to zero.</summary>
        public float influenceDistance;
        public Curve? falloffCurve;

        /// <summary>In seconds.</summary>
        public float influenceUpdateTime;

        /// <summary>Influence that a base adds for its own team.</summary>
        public float homeBaseInfluence;
        public int numberOfHighTensionPointsToSelectFrom = 3;
    }

    public struct ControlNavSettings()
    {
        public int maxNumberOfBotsOnPoints = 4;

        /// <summary>Seconds until a bot chooses again.</summary>
        public readonly float minUpdateMs => 15;
        public readonly float maxUpdateMs => 45;
    }

    /// <summary>What the bots of one side do at a point, by their rank there.</summary>
    public struct PointHintSettings()
    {
        public List<PointUpdateInterval> StateUpdateIntervals = [];
        public BotHints HintsForCapturedPoint = new();
        public BotHints HintsForNonCapturedPoint = new();
    }

    /// <summary>Seconds until a bot acts on the same hint again.</summary>
    public struct PointUpdateInterval()
    {
        public PointAiManager.AiHint Hint = PointAiManager.AiHint.CapturePoint;
        public float MinTimeSeconds = 3;
        public float MaxTimeSeconds = 5;
    }

    public struct BotHints()
    {
        public PointAiManager.AiHint hintOfBot1 = PointAiManager.AiHint.CapturePoint;
        public PointAiManager.AiHint hintOfBot2 = PointAiManager.AiHint.CapturePoint;
        public PointAiManager.AiHint hintOfBot3 = PointAiManager.AiHint.CapturePoint;
        public PointAiManager.AiHint hintOfBot4 = PointAiManager.AiHint.CapturePoint;
        public PointAiManager.AiHint hintOfBot5 = PointAiManager.AiHint.CapturePoint;

        public readonly PointAiManager.AiHint[] ToArray() =>
            [hintOfBot1, hintOfBot2, hintOfBot3, hintOfBot4, hintOfBot5];
    }

    public struct DeathmatchNavSettings()
    {
        /// <summary>Minimum and maximum seconds for which the carrier stays at a point of its base.</summary>
        public Vector2 timeToStayOnBaseNavPoint = new(2, 4);

        /// <summary>
        /// At the base: seconds between checks for attackers, duration of a fight, and pause before the next one.
        /// </summary>
        public float intervalOfEnemyDetection = 3;
        public float shootingDuration = 2;
        public float shootingCooldown = 5;
    }

    public struct ScavengingNavSettings()
    {
        public float minDropOffZoneRadius = 1;
        public float minDropOffZoneStayTime = 0.5f;
        public float maxDropOffZoneStayTime = 1.5f;
        public float objectCarrierFollowingUpdateIntervalSec = 0.5f;
    }
}
