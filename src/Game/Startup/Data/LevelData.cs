using System.Text.Json;

namespace Game;

/// <summary>A level and its game mode.</summary>
public sealed class LevelData
{
    public enum MissionType
    {
        Tutorial = 2,
        Deathmatch,
        Control,
        Assault,
        Delivery,
        CaptureTheFlag,
        Scavenging,
        Domination,
        CapturePoints,
        ZoneControl,
    }

    public LevelId id;
    public MissionType missionType;
    public string sceneName = "";
    public string name = "";
    public string description = "";

    /// <summary>Text key of the mode's name.</summary>
    public string ModeName =>
        "mission_type_" + JsonNamingPolicy.SnakeCaseLower.ConvertName(missionType.ToString());

    /// <summary>Text key of the team's main objective.</summary>
    public string GetGoal(TeamId team) => team == TeamId.SWAT ? swatGoal1 : gangGoal1;

    /// <summary>Requests this level from the matchmaker.</summary>
    public string customCode = "";
    public int minPlayerLevel;

    /// <summary>Weight in the level rotation.</summary>
    public float frequency = 1;
    public bool haveCutScenes;
    public Sprite? mapBackground;
    public Sprite? map;
    public Sprite? gameResultBackground;
    public string swatGoal1 = "";
    public string swatGoal2 = "";
    public string swatGoal3 = "";
    public string gangGoal1 = "";
    public string gangGoal2 = "";
    public string gangGoal3 = "";
    public string tutorialHint = "";

    // Positions of the team icons on the map image.
    public Vector2 swatIconPosition;
    public Vector2 gangIconPosition;
    public Vector2 bagIconPosition;
    public Vector2 pointAPosition;
    public Vector2 pointBPosition;
    public Vector2 capturePointAPosition;
    public Vector2 capturePointBPosition;
    public Vector2 capturePointCPosition;
    public Vector2 bunkerAPosition;
    public Vector2 bunkerBPosition;
    public Vector2 CartPosition;
    public Vector2 point1Position;
    public Vector2 point2Position;
    public Vector2 point3Position;
}
