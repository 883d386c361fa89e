using KNet;

namespace Game;

/// <summary>A plane that crosses the level repeatedly.</summary>
public sealed class AirplaneLogic : PassingProp
{
    [Authored]
    private List<Waypoint> _waypoints = [];

    [Authored]
    private Body _plane = null!;

    [Authored]
    private Animator? _animator;

    [Authored]
    private SceneObject? _warnLights;

    private int _index;
    private SceneObject _start = null!;
    private SceneObject _final = null!;

    public sealed class Waypoint
    {
        public SceneObject Transform = null!;

        /// <summary>Seconds until the next waypoint.</summary>
        public float Time;

        // Played on the way there.
        public AudioClipPlayer? audio;

        /// <summary>Plays the audio on clients too.</summary>
        public TriggerEmptyComponent? trigger;
        public string anim = "";
        public bool warnlights;
    }

    protected override void OnWake()
    {
        base.OnWake();
        foreach (Waypoint leg in _waypoints)
            if (leg.trigger.Exists())
                leg.trigger.OnTrigger += _ => leg.audio.OrNull()?.Play();
        if (_waypoints.Count >= 2)
            return;
        Logger.LogError($"{Object.Name} needs at least two waypoints and will not move");
        IsEnabled = false;
    }

    protected override void SetOut()
    {
        _index = 0;
        _plane.Object.Position = _waypoints[0].Transform.Position;
        _plane.Object.Get<SyncTransformComponent>()?.Teleport();
        StartNextLeg();
    }

    protected override bool StartNextLeg()
    {
        if (_index >= _waypoints.Count - 1)
            return false;
        Waypoint leg = _waypoints[_index++];
        (_start, _final, MoveTime) = (leg.Transform, _waypoints[_index].Transform, leg.Time);
        if (leg.trigger.Exists())
            leg.trigger.Trigger();
        else
            leg.audio.OrNull()?.Play();
        if (leg.anim != "")
            _animator.OrNull()?.Play(leg.anim);
        if (_warnLights.Exists())
            _warnLights.IsActive = leg.warnlights;
        return true;
    }

    protected override void Move(float t)
    {
        _plane.Object.Position = Vector3.Lerp(_start.Position, _final.Position, t);
        _plane.Object.Rotation = Quaternion.Lerp(_start.Rotation, _final.Rotation, t);
    }
}
