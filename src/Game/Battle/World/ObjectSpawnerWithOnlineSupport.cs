using KNet;

namespace Game;

/// <summary>Shows level objects one after another, some time after the battle starts, on every client.</summary>
public sealed class ObjectSpawnerWithOnlineSupport : FastBehaviour
{
    private const int ID_EFFECT_INDEX = 0;
    private const int ID_EFFECT_IS_ACTIVE = 1;

    [Authored]
    public List<ObjectToShow> objectsToShow = [];

    /// <summary>In seconds.</summary>
    [Authored]
    public float startDelay = 20;

    private int _localEffectIndex = -1;
    private int _localIsEffectActive;
    private SyncIntVarComponent? _syncInt;

    public sealed class ObjectToShow
    {
        public SceneObject? objectToShow;

        /// <summary>Also shows the objects to players who join later.</summary>
        public bool ShowIfTimeIsMissed;
        public float DelayForNextOne = 1;
    }

    protected override void OnStart()
    {
        base.OnStart();
        _syncInt = Object.Get<SyncIntVarComponent>();
        foreach (ObjectToShow entry in objectsToShow)
        {
            if (!entry.objectToShow.Exists())
                continue;
            entry.objectToShow.Get<CutsceneGrenade>()?.Init();
            entry.objectToShow.IsActive = false;
        }
        if (NetworkEnviroment.IsClient)
            AddEvent(EventType.OnUpdate);
        else if (BattleManager.Instance.Exists())
        {
            BattleManager.Instance.OnBattleStarted -= StartTimer;
            BattleManager.Instance.OnBattleStarted += StartTimer;
        }
    }

    public void StartTimer() => Run(StartEffect());

    private IEnumerator<Wait> StartEffect()
    {
        yield return Wait.Seconds(startDelay);
        _syncInt?.SetValue(ID_EFFECT_IS_ACTIVE, 1);
        for (int i = 0; i < objectsToShow.Count; i++)
        {
            Show(i);
            _syncInt?.SetValue(ID_EFFECT_INDEX, i);
            yield return Wait.Seconds(objectsToShow[i].DelayForNextOne);
        }
        _syncInt?.SetValue(ID_EFFECT_IS_ACTIVE, 0);
    }

    private void Show(int index)
    {
        if (objectsToShow[index].objectToShow is { } shown && shown.Exists())
            shown.IsActive = true;
    }

    protected internal override void OnUpdateEvent()
    {
        if (_syncInt == null)
            return;
        _syncInt.UpdateCachedValue(ID_EFFECT_IS_ACTIVE, ref _localIsEffectActive);
        int from = _localEffectIndex;
        if (!_syncInt.UpdateCachedValue(ID_EFFECT_INDEX, ref _localEffectIndex))
            return;
        int last = Math.Min(_localEffectIndex, objectsToShow.Count - 1);
        for (int i = Math.Max(from, 0); i <= last; i++)
            if (
                i >= _localEffectIndex - 1 && _localIsEffectActive == 1
                || objectsToShow[i].ShowIfTimeIsMissed
            )
                Show(i);
    }
}
