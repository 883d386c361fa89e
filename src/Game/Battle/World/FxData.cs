namespace Game;

/// <summary>An effect with its sounds.</summary>
public sealed class FxData
{
    public FxId id;

    /// <summary>A character keeps one instance a name.</summary>
    public string name = "";
    public SceneObject? effect;

    /// <summary>Where it sits on a character; the character itself if there is no such bone.</summary>
    public string bone = "";

    /// <summary>Seconds.</summary>
    public float duration;

    /// <summary>On a character: stays where it began instead of following a bone.</summary>
    public bool attachToPosition;
    public FxSound[] fxSound = [];

    public bool hasEffect => effect != null;
}
