using KNet;

namespace Game;

// Prepares the level when it is loaded, and restores global settings when it is unloaded.
public sealed partial class BattleManager
{
    /// <summary>Everything but music, which fades out by itself, and the UI.</summary>
    private static readonly MixerGroup[] Sounds = [MixerGroup.Gameplay, MixerGroup.Ambient, MixerGroup.Voice];

    private readonly bool[,] _physicsLayersCollison = new bool[Physics.LayerCount, Physics.LayerCount];
    private bool _areLayersSaved;
    private float _fixedDeltaTime;

    protected override void OnWake()
    {
        if (!_gameLogic.Exists())
            _gameLogic = Object.Get<AbstractGameLogic>();
        if (!_gameLogic.Exists())
            Logger.LogError(
                "Cannot find game logic! Set Game Logic instance in BattleManager or add some Game Logic to BattleManager object!"
            );
        if (!NetworkEnviroment.IsServer)
        {
            LocalPlayerState.Instance!.Reset();
            // The result of the last battle may still have silenced everything.
            AudioManager.Instance.UpdateAudio(0);
        }
        List<Light> lights = [];
        Scenes.FindAll(lights);
        foreach (Light light in lights)
            light.Shadows = GraphicsQualityManager.GetLightShadowsQuality();
        _fixedDeltaTime = Clock.Step;
        Run(InitRoutine());
        Run(GameUI.PrepareBattle());
        if (NetworkEnviroment.IsClient)
            StripSimulation();
        else
            PrepareDamageSensors();
        FaceMapCenter(_gangRespawnsPoints);
        FaceMapCenter(_swatRespawnsPoints);
        Physics.IsRunning = true;
        DeveloperTools.OpenBattle();
    }

    private IEnumerator<Wait> InitRoutine()
    {
        // A match without UI also starts from the level itself.
        bool isExpected = NetworkEnviroment.IsActive || ClientManager.Instance.State != ClientState.Idle;
        if (!isExpected && !UIManager.Instance.Exists())
            yield return Wait.For(StartWithoutMenu());
        for (int a = 0; a < Physics.LayerCount; a++)
        for (int b = 0; b < Physics.LayerCount; b++)
            _physicsLayersCollison[a, b] = Physics.LayersCollide(a, b);
        _areLayersSaved = true;
        if (NetworkEnviroment.IsClient)
            DisableLayerCollisions(GameplayConfig.Instance.clientPhysicsLayers);
        if (NetworkEnviroment.IsServer || TutorialState != TutorialState.None)
            yield break;
        if (GameUI.Instance.Exists())
            GameUI.Instance.InitBattle();
        else if (UIManager.Instance.Exists())
            Logger.LogError("Tried to call battle init for GameUI, but no GameUI instance");
    }

    /// <summary>
    /// The level was opened without the menu: loads the menu and starts a match in the current scene.
    /// </summary>
    private IEnumerator<Wait> StartWithoutMenu()
    {
        string menu = UIConfig.Instance.menuSceneName;
        string scene = Scenes.Active;
        if (menu == "")
            yield break;
        Color ambient = SceneLighting.Ambient;
        yield return Wait.For(Scenes.Load(menu, additive: true));
        SceneLighting.Ambient = ambient;
        if (_offlineSpawner.Exists())
        {
            int at = Array.IndexOf(_spawners, _offlineSpawner);
            if (at > 0)
                _spawners[at] = _spawners[0];
            if (_spawners.Length == 0)
                _spawners = [_offlineSpawner];
            _spawners[0] = _offlineSpawner;
        }
        LevelData? level = Array.Find(LevelsConfig.Instance.levels, l => l.sceneName == scene);
        ClientManager.Instance.EnterOfflineMatch(level?.id ?? default, _spawners[0].teamId, true);
    }

    /// <summary>
    /// The game server simulates physics, so clients remove joints, rigid bodies and triggers, except for small
    /// debris.
    /// </summary>
    private static void StripSimulation()
    {
        List<Joint> joints = [];
        Scenes.FindAll(joints);
        foreach (Joint joint in joints)
            joint.Remove();

        HashSet<Body> debris = [];
        List<MacroDestructibleObject> breakables = [];
        List<Body> bodies = [];
        Scenes.FindAll(breakables);
        foreach (MacroDestructibleObject breakable in breakables)
        {
            breakable.SmallRigidBodiesGroup.OrNull()?.GetAll(bodies, Search.Below);
            debris.UnionWith(bodies);
            bodies.Clear();
        }
        Scenes.FindAll(bodies);
        foreach (Body body in bodies)
            if (!debris.Contains(body) && body.Object.Parent?.Get<KeepChildRigidBodiesOnClient>() == null)
                body.Remove();

        List<Collider> colliders = [];
        Scenes.FindAll(colliders);
        foreach (Collider collider in colliders)
            if (collider.IsTrigger)
                collider.Remove();
    }

    /// <summary>On a client, layers outside the mask no longer collide with each other.</summary>
    private static void DisableLayerCollisions(int mask)
    {
        for (int a = 0; a < Physics.LayerCount; a++)
        for (int b = 0; b < Physics.LayerCount; b++)
            if ((mask >> a & 1) == 0 && (mask >> b & 1) == 0)
                Physics.SetLayersCollide(a, b, false);
    }

    /// <summary>
    /// Destructible objects have solid colliders and trigger copies: a vehicle collides with one or the other,
    /// depending on whether it can break the object.
    /// </summary>
    private static void PrepareDamageSensors()
    {
        List<DestructibleObjectBase> props = [];
        Scenes.FindAll(props);
        // Includes vehicles that are still inactive.
        Vehicle[] vehicles = SceneObjectUtils.FindAllObjects<Vehicle>();
        List<Collider> sensors = [],
            hulls = [];
        foreach (DestructibleObjectBase prop in props)
        {
            if (prop.DamageSensorPath == "" || prop.Object.Find(prop.DamageSensorPath) is not { } holder)
                continue;
            sensors.Clear();
            holder.GetAll(sensors, Search.Below, true);
            foreach (Collider solid in sensors)
            {
                Collider feeler = solid switch
                {
                    Box => solid.Object.Add<Box>(),
                    Sphere => solid.Object.Add<Sphere>(),
                    Capsule => solid.Object.Add<Capsule>(),
                    _ => solid.Object.Add<Hull>(),
                };
                SceneObjectUtils.CopyFrom(feeler, solid);
                feeler.IsTrigger = true;
                foreach (Vehicle vehicle in vehicles)
                {
                    DestructionConfig.ReactionType reaction = DestructionConfig.Instance.GetReactionType(
                        vehicle.VehicleClass,
                        prop.Fragility
                    );
                    hulls.Clear();
                    vehicle.Object.GetAll(hulls, Search.Below, true);
                    foreach (Collider hull in hulls)
                        Physics.Ignore(
                            hull,
                            reaction == DestructionConfig.ReactionType.Overlap ? solid : feeler
                        );
                }
            }
        }
    }

    private void FaceMapCenter(SceneObject[] points)
    {
        foreach (SceneObject point in points)
            if (_mapCenter.Exists())
                point.LookAt(_mapCenter.Position);
    }

    /// <summary>
    /// The listener disappears in the same frame, and without one distant sounds would be as loud as close ones.
    /// </summary>
    protected override void OnDisabled()
    {
        Utils.AudioManager.Stop(Sounds, 0);
        base.OnDisabled();
    }

    protected override void OnDestroyed()
    {
        if (GameUI.Instance.Exists())
            GameUI.Instance.UnInitBattle();
        if (_areLayersSaved)
            for (int a = 0; a < Physics.LayerCount; a++)
            for (int b = 0; b < Physics.LayerCount; b++)
                Physics.SetLayersCollide(a, b, _physicsLayersCollison[a, b]);
        Clock.Step = _fixedDeltaTime;
        // A tutorial or a developer can have slowed it down.
        Clock.Scale = 1;
        NetworkEnviroment.Settings.OverrideMsInFixedUpdate = 0;
        if (UIManager.Instance.Exists())
        {
            UIManager.Instance.UICameraSetActive(true);
            UIManager.Instance.ForgetBattle();
        }
        ColliderMaterial.ForgetEffects();
        ProjectileWeapon.ForgetTrails();
        CharacterLogic.VisualLogic.ForgetEffects();
        LocalPlayerState.Forget();
        // Runs after the scene has been unloaded or replaced.
        App.Post(Assets.ReleaseUnused);
        base.OnDestroyed();
    }
}
