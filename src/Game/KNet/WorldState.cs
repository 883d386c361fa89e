using System.Collections;

namespace KNet;

/// <summary>
/// The replicated objects of one battle, and their components for states and events. Server and clients number them in
/// the same way.
/// </summary>
public sealed class WorldState
{
    private NetworkIdentity?[] _netObjects = [];
    private FixedSizeList<NetworkIdentity> _notNullNetObjects = new(0);
    private int _freeObjectId;
    private bool _isOutOfIds;
    private FixedSizeList<SpawnData> _spawnedObjects = new(0);
    private FixedSizeList<AbstractSyncComponent> _syncComponents = new(0);
    private FixedSizeList<AbstractTriggerComponent> _triggerComponents = new(0);

    // Components with received data that the client hasn't shown yet.
    private FixedSizeList<AbstractSyncComponent> _syncComponentsToUpdate = new(0);
    private FixedSizeList<AbstractTriggerComponent> _triggerComponentsToUpdate = new(0);

    // By message type. The index in a list identifies the component in messages.
    private FixedSizeList<AbstractSyncComponent>?[] _syncComponentsMapping = [];
    private FixedSizeList<AbstractTriggerComponent>?[] _triggerComponentsMapping = [];

    private readonly Dictionary<Type, IList> _components = [];
    private readonly List<ServerEntity.PlayerConnection> _receivers = [];
    private bool _updateRecordLogic;
    private int _prevUpdateTime = -1;
    private int _countdownUntilPreparation;

    /// <summary>Raised when all objects have been added and their components are numbered.</summary>
    public event Action? onPreparation;

    public bool IsActive { get; private set; }

    /// <summary>The battle time that the last frame showed. The clock may have been adjusted since.</summary>
    public int ShownTime => _prevUpdateTime;

    /// <summary>The number of objects that were created during the battle and still exist.</summary>
    public int SpawnedObjectsCount
    {
        get
        {
            int count = 0;
            for (int i = 0; i < _spawnedObjects.count; i++)
                count += _spawnedObjects.buffer[i].obj.Exists() ? 1 : 0;
            return count;
        }
    }

    public readonly record struct SpawnData(SceneObject obj, SceneObject template, string? authorityId);

    /// <param name="updateRecordLogic">
    /// Whether to update recording and playback. Levels with cut-scenes need it.
    /// </param>
    public void Init(bool updateRecordLogic)
    {
        if (IsActive)
        {
            Logger.LogError("Call Shutdown() before Init()");
            return;
        }
        NetworkConfig settings = NetworkEnviroment.Settings;
        int objects = settings.MaxObjectId;
        _freeObjectId = 0;
        _isOutOfIds = false;
        IsActive = true;
        _updateRecordLogic = updateRecordLogic;
        _prevUpdateTime = -1;
        _netObjects = new NetworkIdentity?[objects];
        _notNullNetObjects = new(objects);
        _spawnedObjects = new(settings.MaxSpawnablesCount);
        _syncComponents = new(2 * objects);
        _triggerComponents = new(objects);
        _syncComponentsToUpdate = new(2 * objects);
        _triggerComponentsToUpdate = new(objects);
        _syncComponentsMapping = new FixedSizeList<AbstractSyncComponent>?[settings.MaxMsgTypesCount];
        _triggerComponentsMapping = new FixedSizeList<AbstractTriggerComponent>?[settings.MaxMsgTypesCount];

        IReadOnlyList<SceneObject> roots = Scenes.Roots;
        foreach (SceneObject root in roots)
            ReserveIds(root);
        foreach (SceneObject root in roots)
            RegisterObject(root);
        if (NetworkEnviroment.IsServer)
            NetworkEnviroment.Server.onDisconnect += OnDisconnect;
        _countdownUntilPreparation = 0;
    }

    public void Shutdown()
    {
        if (!IsActive)
        {
            Logger.LogError("Call Init() before Shutdown()");
            return;
        }
        NetworkEnviroment.Server.onDisconnect -= OnDisconnect;
        onPreparation = null;
        _netObjects = [];
        _notNullNetObjects = new(0);
        _spawnedObjects = new(0);
        _syncComponents = new(0);
        _triggerComponents = new(0);
        _syncComponentsToUpdate = new(0);
        _triggerComponentsToUpdate = new(0);
        _syncComponentsMapping = [];
        _triggerComponentsMapping = [];
        _components.Clear();
        IsActive = false;
    }

    private void OnDisconnect(ServerEntity.ConnectionData data)
    {
        for (int i = 0; i < _syncComponents.count; i++)
            _syncComponents.buffer[i].OnDisconnect(data.connectionId);
    }

    /// <summary>Reserves the authored ids, so that they aren't assigned to other objects.</summary>
    private void ReserveIds(SceneObject obj)
    {
        foreach (NetworkIdentity identity in Below<NetworkIdentity>(obj))
            if (identity.objectId != NetworkIdentity.NoId)
                Reserve(identity);
    }

    private void Reserve(NetworkIdentity identity) =>
        _freeObjectId = Math.Max(_freeObjectId, identity.objectId + identity.reservedIdsCount + 1);

    private static List<T> Below<T>(SceneObject obj)
        where T : class
    {
        List<T> found = [];
        obj.GetAll(found, Search.Below, true);
        return found;
    }

    /// <summary>Registers an object and its descendants. Must be called only once for each object.</summary>
    public void RegisterObject(SceneObject obj)
    {
        if (!CheckActive("RegisterObject()"))
            return;
        foreach (NetworkIdentity identity in Below<NetworkIdentity>(obj))
            Register(identity);
        foreach (AbstractSyncComponent component in Below<AbstractSyncComponent>(obj))
        {
            component.Init();
            int type = component.GetSyncType();
            if (_syncComponents.Add(component) < 0)
                Logger.LogError("SyncComponents capacity too small");
            if ((_syncComponentsMapping[type] ??= new(_netObjects.Length)).Add(component) < 0)
                Logger.LogErrorFormat("SyncComponentsMapping {0} capacity too small", type);
        }
        foreach (AbstractTriggerComponent component in Below<AbstractTriggerComponent>(obj))
        {
            component.Init();
            int type = component.GetTriggerType();
            if (type < 0 || type >= _triggerComponentsMapping.Length)
                continue;
            if (_triggerComponents.Add(component) < 0)
                Logger.LogError("TriggerComponents capacity too small");
            if ((_triggerComponentsMapping[type] ??= new(_netObjects.Length)).Add(component) < 0)
                Logger.LogErrorFormat("TriggerComponentsMapping {0} capacity too small", type);
        }
    }

    private void Register(NetworkIdentity identity)
    {
        if (identity.objectId == NetworkIdentity.NoId)
            identity.objectId = _freeObjectId;
        int id = identity.objectId;
        if (id < 0 || id >= _netObjects.Length)
        {
            // All objects that follow are out of range, too.
            if (!_isOutOfIds)
                Logger.LogErrorFormat(
                    "Object id {0} of {1} is out of range. Reduce the reservedIdsCount of objects or raise maxObjectId ({2}).",
                    id,
                    identity.Object.Name,
                    _netObjects.Length
                );
            _isOutOfIds = true;
            return;
        }
        // When the world is initialized again, the object has been renamed already.
        if (identity.rename && !identity.Object.Name.StartsWith("NIdentity"))
            identity.Object.Name = $"NIdentity{id}({identity.Object.Name})";
        if (_netObjects[id].Exists() && _netObjects[id] != identity)
            Logger.LogErrorFormat("{0} <- {1}", _netObjects[id]!.Object.Name, identity.Object.Name);
        _netObjects[id] = identity;
        Reserve(identity);
    }

    /// <summary>Registers an object that was created during the battle, and gives it new ids.</summary>
    /// <param name="authorityId">The player who owns it, if any.</param>
    public void SpawnObject(SceneObject obj, SceneObject template, string? authorityId)
    {
        if (!CheckActive("SpawnObject()"))
            return;
        foreach (NetworkIdentity identity in Below<NetworkIdentity>(obj))
        {
            identity.objectId = _freeObjectId;
            _freeObjectId += 1 + identity.reservedIdsCount;
        }
        RegisterObject(obj);
        if (!NetworkEnviroment.IsClient && _spawnedObjects.Add(new(obj, template, authorityId)) < 0)
            Logger.LogError("Fatal error at object spawn! Too small spawn objects pool");
    }

    /// <summary>Sends all objects that were created during the battle to a player who joins.</summary>
    public void Replicate(Connection connection)
    {
        if (!CheckActive("Replicate()"))
            return;
        string? playerId = NetworkEnviroment.Server.GetPlayerId(connection.Id);
        for (int i = 0; i < _spawnedObjects.count; i++)
        {
            SpawnData spawned = _spawnedObjects.buffer[i];
            if (!spawned.obj.Exists())
                continue;
            SpawnMessage msg = AbstractMessage.GetMessage<SpawnMessage>(MessageType.Spawn);
            msg.templateId = NetworkEnviroment.Settings.GetTemplateId(spawned.template);
            msg.isLocalAutority = spawned.authorityId == playerId;
            msg.spawnData.Reset();
            bool hasFitted = true;
            foreach (ISerializable part in Below<ISerializable>(spawned.obj))
                hasFitted &= part.Serialize(msg.spawnData);
            if (!hasFitted)
            {
                Logger.LogErrorFormat("Can't serialize object = {0} to spawn", spawned.obj.Name);
                msg.Release();
                return;
            }
            connection.SendMessage(msg, UDPSendType.Reliable);
        }
    }

    /// <summary>
    /// The number of operations that are still adding objects. Each adds 1 at its start and subtracts it at its end. At
    /// 0, <see cref="Prepare"/> is called.
    /// </summary>
    public int CountdownUntilPreparation
    {
        get => _countdownUntilPreparation;
        set
        {
            if (!CheckActive("change CountdownUntilPreparation"))
                return;
            _countdownUntilPreparation = value;
            if (value == 0)
                Prepare();
        }
    }

    public void Prepare()
    {
        foreach (FixedSizeList<AbstractSyncComponent>? list in _syncComponentsMapping)
        {
            if (list == null)
                continue;
            Sort(list, AbstractSyncComponentComparer.Instance);
            for (int i = 0; i < list.count; i++)
                list.buffer[i].syncObjectId = i;
        }
        foreach (FixedSizeList<AbstractTriggerComponent>? list in _triggerComponentsMapping)
        {
            if (list == null)
                continue;
            Sort(list, AbstractTriggerComponentComparer.Instance);
            for (int i = 0; i < list.count; i++)
                list.buffer[i].triggerObjectId = i;
        }
        _notNullNetObjects.Clear();
        foreach (NetworkIdentity? identity in _netObjects)
            if (identity.Exists())
                _notNullNetObjects.Add(identity);
        onPreparation?.Invoke();
    }

    // Insertion sort is fast for lists that are almost sorted, and keeps the order of the components of one object.
    private static void Sort<T>(FixedSizeList<T> list, IComparer<T> by)
    {
        for (int i = 1; i < list.count; i++)
        {
            T moved = list.buffer[i];
            int at = i;
            for (; at > 0 && by.Compare(list.buffer[at - 1], moved) > 0; at--)
                list.buffer[at] = list.buffer[at - 1];
            list.buffer[at] = moved;
        }
    }

    /// <summary>
    /// The number of components of a type. It determines how many bits a message needs for the index of its component.
    /// </summary>
    public int GetSyncMappingLength(int syncType) =>
        CheckActive("GetSyncMappingLength()") ? At(_syncComponentsMapping, syncType)?.count ?? 0 : 0;

    public int GetTriggerMappingLength(int triggerType) =>
        CheckActive("GetTriggerMappingLength()") ? At(_triggerComponentsMapping, triggerType)?.count ?? 0 : 0;

    public AbstractSyncComponent? GetSyncComponent(int syncType, int syncObjectId) =>
        At(_syncComponentsMapping, syncType) is { } list ? At(list, syncObjectId).OrNull() : null;

    public AbstractTriggerComponent? GetTriggerComponent(int triggerType, int triggerObjectId) =>
        At(_triggerComponentsMapping, triggerType) is { } list ? At(list, triggerObjectId).OrNull() : null;

    private static T? At<T>(T?[] array, int index)
        where T : class => index >= 0 && index < array.Length ? array[index] : null;

    private static T? At<T>(FixedSizeList<T> list, int index)
        where T : class => index >= 0 && index < list.count ? list.buffer[index] : null;

    /// <summary>Null if no object with this id exists.</summary>
    public NetworkIdentity? GetObject(int id) => At(_netObjects, id).OrNull();

    public T? GetObject<T>(int id)
        where T : class => GetObject(id)?.Object.Get<T>();

    /// <summary>Updates the list of all components of a type, sorted by object id.</summary>
    public void PrepareComponents<T>()
        where T : class
    {
        if (!CheckActive("PrepareComponents()"))
            return;
        List<T> list = [];
        foreach (NetworkIdentity? identity in _netObjects)
            if (identity.Exists() && identity.Object.Get<T>() is { } component)
                list.Add(component);
        _components[typeof(T)] = list;
    }

    /// <summary>
    /// The list made by <see cref="PrepareComponents{T}"/>. It can contain components that have been destroyed since:
    /// check them with <c>Exists()</c>.
    /// </summary>
    public List<T>? GetComponents<T>()
        where T : class => Find(typeof(T), "GetComponents()") as List<T>;

    /// <summary>Like <see cref="GetComponents{T}"/>, but returns a copy, which is empty if there is no list.</summary>
    public List<T?> GetComponentsOfType<T>()
        where T : class
    {
        List<T?> all = [];
        if (Find(typeof(T), "GetComponentsOfType()") is { } list)
            foreach (object? component in list)
                all.Add(component as T);
        return all;
    }

    private IList? Find(Type type, string caller)
    {
        if (!CheckActive(caller))
            return null;
        if (_components.TryGetValue(type, out IList? list))
            return list;
        Logger.LogErrorFormat("Can't get components of type {0}", type);
        return null;
    }

    /// <summary>Must be called when a component without waiting states has received one.</summary>
    public void AddSyncComponentToUpdate(AbstractSyncComponent component) =>
        _syncComponentsToUpdate.Add(component);

    public void AddTriggerComponentToUpdate(AbstractTriggerComponent component) =>
        _triggerComponentsToUpdate.Add(component);

    /// <summary>Called in each physics step, after the battle clock. Sends or records what has changed.</summary>
    public void FixedUpdate()
    {
        if (!CheckActive("FixedUpdate()"))
            return;
        if (NetworkEnviroment.IsOffline && _updateRecordLogic)
            UpdateRecords();
        if (NetworkEnviroment.IsServer && NetworkEnviroment.TimeManager.IsNewUpdate())
            SendStates();
    }

    private void UpdateRecords()
    {
        for (int i = 0; i < _notNullNetObjects.count; i++)
            if (_notNullNetObjects.buffer[i] is var identity && identity.Exists() && identity.IsPlaying)
                identity.UpdateRecordedState();
        if (!NetworkEnviroment.TimeManager.IsNewUpdate())
            return;
        const int recording = 1;
        for (int i = 0; i < _syncComponents.count; i++)
        {
            AbstractSyncComponent component = _syncComponents.buffer[i];
            if (!component.Exists() || component.NetworkIdentity.recordStatus != RecordStatus.Record)
                continue;
            component.PreServerUpdate();
            component.ServerUpdate(recording);
        }
    }

    private void SendStates()
    {
        bool hasNewReceiver = UpdateReceivers();
        for (int i = 0; i < _syncComponents.count; i++)
        {
            AbstractSyncComponent component = _syncComponents.buffer[i];
            if (!component.Exists())
                continue;
            component.PreServerUpdate();
            if (!component.IsDirty && !hasNewReceiver)
                continue;
            component.IsDirty = false;
            foreach (ServerEntity.PlayerConnection player in _receivers)
                if (player.connection is { IsActive: true, Id: var id })
                    component.ServerUpdate(id);
        }
    }

    /// <summary>Finds the players who get states. Returns whether one of them got none in the last interval.</summary>
    private bool UpdateReceivers()
    {
        bool isNew = false;
        _receivers.Clear();
        foreach (ServerEntity.PlayerConnection player in NetworkEnviroment.Server.Connections.buffer)
        {
            bool receives = player is { isWorldSynced: true, connection.IsActive: true };
            isNew |= receives && !player.receivesStates;
            player.receivesStates = receives;
            if (receives)
                _receivers.Add(player);
        }
        return isNew;
    }

    /// <summary>Called in each frame. Shows the received states and events of the current battle time.</summary>
    public void Update()
    {
        if (!CheckActive("Update()"))
            return;
        TimeManager clock = NetworkEnviroment.TimeManager;
        int renderTime = clock.CurrentTime + clock.InterpolationAddition;
        if (NetworkEnviroment.IsOffline && _updateRecordLogic)
        {
            for (int i = 0; i < _triggerComponents.count; i++)
                if (_triggerComponents.buffer[i] is var c && c.Exists() && c.NetworkIdentity.IsPlaying)
                    c.ClientUpdate(_prevUpdateTime, renderTime);
            for (int i = 0; i < _syncComponents.count; i++)
                if (_syncComponents.buffer[i] is var c && c.Exists() && c.NetworkIdentity.IsPlaying)
                    c.ClientUpdate(renderTime);
        }
        if (NetworkEnviroment.IsClient)
        {
            FireReceivedEvents(renderTime);
            ShowReceivedStates(renderTime);
        }
        _prevUpdateTime = renderTime;
    }

    private void FireReceivedEvents(int renderTime)
    {
        for (int i = 0; i < _triggerComponentsToUpdate.count; )
        {
            AbstractTriggerComponent component = _triggerComponentsToUpdate.buffer[i];
            if (component.Exists())
                component.ClientUpdate(_prevUpdateTime, renderTime);
            if (component.Exists() && component.TriggersCount > 0)
                i++;
            else
                _triggerComponentsToUpdate.RemoveAt(i);
        }
    }

    private void ShowReceivedStates(int renderTime)
    {
        FixedSizeList<AbstractSyncComponent> waiting = _syncComponentsToUpdate;
        // Parents, which have lower ids, must be moved first: otherwise they would move their children away from their
        // received positions.
        Sort(waiting, AbstractSyncComponentComparer.Instance);
        for (int i = 0; i < waiting.count; i++)
            waiting.buffer[i].OrNull()?.ClientUpdate(renderTime);
        for (int i = waiting.count - 1; i >= 0; i--)
            if (waiting.buffer[i].OrNull() is not { SyncMsgsCount: > 0 })
                waiting.RemoveAt(i);
    }

    private bool CheckActive(string operation)
    {
        if (!IsActive)
            Logger.LogError("Call Init() before " + operation);
        return IsActive;
    }
}
