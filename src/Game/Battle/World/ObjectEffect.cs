namespace Game;

public enum ObjectEffectType
{
    /// <summary>Particles that are already part of the object.</summary>
    InstanceInsideObject = 1,
    InstanciateTemplateAtLocation = 2,
}

/// <summary>The single effect of a level object.</summary>
public sealed class ObjectEffect
{
    public ObjectEffectType type = ObjectEffectType.InstanciateTemplateAtLocation;

    [Authored]
    private SceneObject? _effectTransform;

    [Authored]
    private SceneObject? _effectTemplate;

    [Authored]
    private SceneObject? _particleSystemRoot;

    [Authored]
    private AudioClipPlayer? _audioPlayer;

    public void Play(SceneObject? defaultRoot)
    {
        if (type == ObjectEffectType.InstanceInsideObject)
        {
            if (_particleSystemRoot.Exists())
                SceneObjectUtils.SetParticleSystemChildObjectsAndAudioActive(
                    _particleSystemRoot,
                    _audioPlayer,
                    true
                );
            return;
        }
        if (_effectTemplate != null && (_effectTransform.OrNull() ?? defaultRoot.OrNull()) is { } at)
        {
            SceneObject effect = _effectTemplate.Clone();
            effect.Position = at.Position;
            effect.Rotation = at.Rotation;
        }
        _audioPlayer.OrNull()?.Play();
    }
}
