namespace Game;

/// <summary>A visual effect with its sounds.</summary>
public sealed class FxData
{
    public FxId id;

    /// <summary>Each character keeps one instance per name.</summary>
    public string name = "";
    public SceneObject? effect;

    /// <summary>
    /// The bone to which the effect is attached; if there is no such bone, it is attached to the character.
    /// </summary>
    public string bone = "";

    /// <summary>In seconds.</summary>
    public float duration;

    /// <summary>On a character: stays at its initial position instead of following a bone.</summary>
    public bool attachToPosition;
    public FxSound[] fxSound = [];

    public bool hasEffect => effect != null;
}
