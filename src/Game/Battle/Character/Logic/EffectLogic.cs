using KNet;

namespace Game.CharacterLogic;

/// <summary>
/// Plays effects and sounds on a character or vehicle. The server stores which effects run and until when, and
/// replicates that list. Clients create the effects from it, and reuse them.
/// </summary>
public sealed class EffectLogic : AbstractLogic
{
    private const int MaxEffect = 255;
    private const int MaxScale = 32;

    private readonly Dictionary<string, EffectInstance> _effects = [];
    private readonly Dictionary<string, EffectInstance> _sounds = [];
    private SyncEffectComponent? _syncEffect;

    protected override void OnWake()
    {
        base.OnWake();
        _syncEffect = Object.Get<SyncEffectComponent>();
        if (Object.Get<Health>() is { } health)
            health.onDeath += OnDeathTransform;
        // Characters call ClientUpdate themselves, vehicles don't.
        if (Object.Get<Character>() == null)
            AddEvent(EventType.OnLateUpdate);
    }

    protected internal override void OnLateUpdateEvent() => ClientUpdate();

    /// <summary>Starts an effect on this object. If it is running already, its position and end are changed.</summary>
    /// <param name="duration">In seconds; 0 for the effect's usual duration.</param>
    /// <param name="position">Zero stands for this object's position.</param>
    /// <param name="rotation">The identity stands for this object's rotation.</param>
    public void Play(FxId effect, float duration, float scale, Vector3 position, Quaternion rotation)
    {
        if (!NetworkEnviroment.IsServerOrOffline)
        {
            Logger.LogWarning("The effect can only be launched from the server");
            return;
        }
        if (effect.value is < 1 or > MaxEffect || scale is < 0 or > MaxScale || duration < 0)
        {
            Logger.LogWarning("Effect params not valid");
            return;
        }
        if (FXConfig.Instance.GetItem(effect) is not { } row)
        {
            Logger.LogWarning("Effect not found.");
            return;
        }
        if (!_syncEffect.Exists())
            return;
        TimeManager clock = NetworkEnviroment.TimeManager;
        SyncEffectComponent.SyncData entry = new()
        {
            Effect = effect.value,
            Duration = clock.ConvertToGameTime(clock.CurrentTime, duration > 0 ? duration : row.duration),
            Position = position,
            Rotation = rotation == default ? Quaternion.Identity : rotation,
            Scale = scale,
        };
        List<SyncEffectComponent.SyncData> running = _syncEffect.EffectData;
        for (int i = 0; i < running.Count; i++)
            if (running[i].Effect == entry.Effect)
            {
                running[i] = entry;
                return;
            }
        running.Add(entry);
    }

    public void Play(FxId effect, SceneObject at, float duration, float scale) =>
        Play(effect, duration, scale, at.Position, at.Rotation);

    /// <summary>Plays an effect once at a position, without replication.</summary>
    public static void Play(FxId id, Vector3 position, Quaternion rotation, float scale)
    {
        if (FXConfig.Instance.GetItem(id) == null)
            return;
        SceneObject at = new("parentMain")
        {
            Position = position,
            Rotation = rotation == default ? Quaternion.Identity : rotation,
            LocalScale = new(scale),
        };
        at.Add<FxPlayer>().Play(id);
    }

    public override void ClientUpdate()
    {
        base.ClientUpdate();
        if (!NetworkEnviroment.IsOffline || !_syncEffect.Exists())
            return;
        // ApplyEffect removes the entry from the list.
        for (int count = _syncEffect.EffectData.Count; count > 0 && _syncEffect.EffectData.Count > 0; count--)
            ApplyEffect(_syncEffect.EffectData[0]);
    }

    /// <summary>Starts an effect from the replicated list.</summary>
    public void ApplyEffect(SyncEffectComponent.SyncData entry)
    {
        if (NetworkEnviroment.IsServer)
            return;
        if (FXConfig.Instance.GetItem(entry.Effect) is { } row)
        {
            float seconds = (entry.Duration - NetworkEnviroment.TimeManager.CurrentTime) / 1000f;
            if (row.effect != null)
                ShowEffect(row, row.effect, entry, seconds);
            foreach (FxSound sound in row.fxSound)
                if (sound.audioName.Length > 0)
                    PlaySound(sound, seconds);
        }
        if (_syncEffect.Exists())
            for (int i = 0; i < _syncEffect.EffectData.Count; i++)
                if (_syncEffect.EffectData[i].Effect == entry.Effect)
                {
                    _syncEffect.EffectData.RemoveAt(i);
                    return;
                }
    }

    private void ShowEffect(
        FxData row,
        SceneObject template,
        in SyncEffectComponent.SyncData entry,
        float seconds
    )
    {
        if (!_effects.TryGetValue(row.name, out EffectInstance? instance) || !instance.Exists())
        {
            SceneObject made = template.Clone(row.attachToPosition ? null : GetRootBone(row.bone));
            made.Name = row.name;
            _effects[row.name] = instance = made.Add<EffectInstance>();
            if (!row.attachToPosition)
            {
                made.LocalPosition = template.LocalPosition;
                made.LocalRotation = Quaternion.Identity;
            }
        }
        SceneObject at = instance.Object;
        if (row.attachToPosition)
        {
            at.Position = entry.Position == default ? Object.Position : entry.Position;
            at.Rotation = entry.Rotation.IsIdentity ? Object.Rotation : entry.Rotation;
        }
        at.LocalScale = new(entry.Scale);
        instance.ShowAndPlay(seconds);
    }

    private void PlaySound(FxSound sound, float seconds)
    {
        if (_sounds.TryGetValue(sound.audioName, out EffectInstance? instance) && instance.Exists())
        {
            if (instance.IsAudioBusy)
                return;
            if (sound.notParent)
                instance.Object.Position = Object.Position;
            instance.PlayAudio(seconds, null);
            return;
        }
        SceneObject at = new($"{sound.audioName}_{Object.Name}", sound.notParent ? null : Object)
        {
            Position = Object.Position,
        };
        _sounds[sound.audioName] = instance = at.Add<EffectInstance>();
        instance.PlayAudio(seconds, sound);
    }

    /// <summary>The bone with this name, or this object if there is none.</summary>
    public SceneObject GetRootBone(string boneName) =>
        (boneName.Length == 0 ? null : Object.FindHereOrBelow(boneName)) ?? Object;

    private void OnDeathTransform(Health.DeathInfo info)
    {
        foreach (EffectInstance effect in _effects.Values)
            if (effect.Exists())
                effect.StopAndHide();
        _syncEffect.OrNull()?.EffectData.Clear();
    }

    protected override void OnDestroyed()
    {
        // Effects that aren't children of this object must be destroyed separately.
        foreach (EffectInstance left in _effects.Values.Concat(_sounds.Values))
            if (left.Exists() && left.Object.Parent == null)
                left.Object.Destroy();
        base.OnDestroyed();
    }
}
