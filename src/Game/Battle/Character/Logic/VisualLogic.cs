using KNet;

namespace Game.CharacterLogic;

/// <summary>The character's appearance: skin, outline, effects of hits and death, and the falling body.</summary>
public sealed partial class VisualLogic : AbstractLogic
{
    private static readonly int SkinTex = Material.Id("_SkinTex"),
        Skintile = Material.Id("_Skintile"),
        OutlineColor = Material.Id("_OutlineColor"),
        Amount = Material.Id("_Amount"),
        VertexColorForce = Material.Id("_VertexColorForce"),
        SihlouetteClipParam = Material.Id("_SihlouetteClipParam");

    // All characters share one instance of each effect, which emits particles where somebody is hit.
    private static readonly Dictionary<SceneObject, ParticlesEmitter[]> EffectInstances = [];
    private static SceneObject? _effectsRoot;

    [Authored]
    private CharacterRagdoll? _ragdollTemplate;

    [Authored]
    private SceneObject _hips = null!;

    [Authored]
    private SceneObject _head = null!;

    [Authored]
    private Material? _silhouetteMaterial;

    [Authored]
    private Material? _silhouetterWeaponMaterial;

    /// <summary>Time until the silhouette behind walls appears, in seconds.</summary>
    [Authored]
    private float _silhouetteEnableTime = 2;

    /// <summary>Time until the silhouette behind walls disappears, in seconds.</summary>
    [Authored]
    private float _silhouetteDisableTime = 0.5f;

    [Authored]
    private Material? _enemyOutlineMaterial;

    [Authored]
    private Material? _enemyWeaponOutlineMaterial;

    [Authored]
    private float _enemyOutlineExtrusionAmount = 0.04f;

    /// <summary>How fast the outline grows, in metres per second.</summary>
    [Authored]
    private float _enemyOutlineExtrusionSpeed = 0.04f;

    [Authored]
    private float _enemyOutlineWeaponMult = 67.5f;

    [Authored]
    private SceneObject? _onHealthChangedEffectTemplate;

    [Authored]
    private SceneObject? _onHealthChangedByLocalCharacterEffectTemplate;

    [Authored]
    private SceneObject? _onDeathEffectTemplate;

    /// <summary>Where the effects of hits and death are shown.</summary>
    [Authored]
    private SceneObject? _onHealthChangedEffectRoot;

    [Authored]
    private AudioClipPlayer? _onDeathAudioClipPlayer;

    /// <summary>The impulse with which the last hit throws the body over, in newton seconds.</summary>
    [Authored]
    private float _deathPush;

    /// <summary>The ring around the character's feet. It makes his position and team visible from above.</summary>
    [Authored]
    private Model? _footRing;

    /// <summary>The ring for the local player's own character.</summary>
    [Authored]
    private Mesh? _ownFootRing;

    /// <summary>
    /// An object that stays visible while the character blinks, so that players don't lose sight of him.
    /// </summary>
    [Authored]
    private SceneObject? _immuneShell;

    /// <summary>The colour by which the dead body is darkened, to distinguish it from living characters.</summary>
    [Authored]
    private Color _fallenTint = Color.White;

    private readonly List<(SceneObject ragdoll, Body? body, SceneObject character)> _ragdollBones = [];
    private ParticlesEmitter[] _onHealthChangedEmitters = [];
    private ParticlesEmitter[] _onHealthChangedByLocalCharacterEmitters = [];
    private ParticlesEmitter[] _onDeathEmitters = [];
    private ParticlesEmitter[] _ragdollSubstituteEmitters = [];
    private bool _hasBegunToInstallSkin;

    public CharacterRagdoll? Ragdoll { get; private set; }
    public SceneObject Head => _head;

    /// <summary>Null until the skin is installed.</summary>
    public CharacterHeroSkin? HeroSkin { get; private set; }

    /// <summary>The models of the character's weapons. They are added when the weapons are created.</summary>
    public List<SceneObject> WeaponSkins { get; } = [];

    private static bool IsPresenting => !NetworkEnviroment.IsServer;

    public override void OnBegin(ref int freeNetworkId)
    {
        base.OnBegin(ref freeNetworkId);
        if (IsPresenting)
        {
            _onHealthChangedEmitters = GetEmitters(_onHealthChangedEffectTemplate);
            _onHealthChangedByLocalCharacterEmitters = GetEmitters(
                _onHealthChangedByLocalCharacterEffectTemplate
            );
            _onDeathEmitters = GetEmitters(_onDeathEffectTemplate);
        }
        if (_c.modificators.ragdollSubstituteEffect is { } substitute)
        {
            if (IsPresenting)
                _ragdollSubstituteEmitters = GetEmitters(substitute);
        }
        else if (_ragdollTemplate.Exists())
            CreateRagdoll(_ragdollTemplate, ref freeNetworkId);
        if (IsPresenting && LocalSettings.Instance.ShowBlood)
            _c.Health.onValueChanged += OnHealthChangedUpdateVisual;
        // Weapons and ring are hidden until the body has been loaded.
        if (IsPresenting)
            ShowWeaponsAndRing(false, false);
    }

    /// <summary>Called when the level ends, which destroys the instances.</summary>
    internal static void ForgetEffects()
    {
        EffectInstances.Clear();
        _effectsRoot = null;
    }

    private static ParticlesEmitter[] GetEmitters(SceneObject? template)
    {
        if (template == null)
            return [];
        if (!_effectsRoot.Exists())
        {
            _effectsRoot = new("Character.VisualLogic.Effects");
            EffectInstances.Clear();
        }
        if (EffectInstances.TryGetValue(template, out ParticlesEmitter[]? known))
            return known;
        List<ParticlesEmitter> emitters = [];
        SceneObject instance = template.Clone(_effectsRoot);
        instance.GetAll(emitters, Search.Below, true);
        foreach (ParticlesEmitter emitter in emitters)
            emitter.Stop();
        return EffectInstances[template] = [.. emitters];
    }

    private void CreateRagdoll(CharacterRagdoll template, ref int freeNetworkId)
    {
        bool isRecorded = _c.NetworkIdentity.recordStatus != RecordStatus.None;
        Ragdoll = template.Clone(isRecorded ? Object.Parent : null, isActive: false);
        // A player who joins late sees bodies of characters whom he has never seen alive.
        if (IsPresenting)
            Ragdoll.OnShown += InstallSkin;
        CreateRagdollMapping(_hips, Ragdoll.hips);
        List<NetworkIdentity> identities = [];
        Ragdoll.Object.GetAll(identities, Search.Below, true);
        foreach (NetworkIdentity identity in identities)
        {
            if (isRecorded)
            {
                int first = freeNetworkId - _c.NetworkIdentity.objectId;
                identity.recordStorage =
                [
                    .. _c.NetworkIdentity.recordStorage.Skip(first).Take(identity.reservedIdsCount + 1),
                ];
                identity.recordStatus = _c.NetworkIdentity.recordStatus;
            }
            identity.objectId = freeNetworkId++;
        }
        if (identities.Count > 0)
            NetworkEnviroment.World.RegisterObject(Ragdoll.Object);
    }

    /// <summary>
    /// Assigns the bones of the character to those of the dead body by name, because it can have fewer.
    /// </summary>
    private void CreateRagdollMapping(SceneObject characterBone, SceneObject ragdollBone)
    {
        _ragdollBones.Add((ragdollBone, ragdollBone.Get<Body>(), characterBone));
        foreach (SceneObject bone in characterBone.Children)
        foreach (SceneObject other in ragdollBone.Children)
            if (bone.Name == other.Name)
                CreateRagdollMapping(bone, other);
    }

    /// <summary>Puts the dead body into the character's current pose.</summary>
    private void UpdateRagdoll()
    {
        foreach ((_, Body? body, SceneObject from) in _ragdollBones)
        {
            if (body == null)
                continue;
            body.Place(from.Position, from.Rotation);
            body.Velocity = body.AngularVelocity = Vector3.Zero;
        }
    }

    public override void OnDeath(Health.DeathInfo info)
    {
        base.OnDeath(info);
        // Offline, a ragdoll is decoration, except that the gas of a dead character starts there. Without a window its
        // physics would take a fifth of the match's processor time.
        if (NetworkEnviroment.IsServer || NetworkEnviroment.IsOffline && App.Desktop != null)
            ShowRagdoll(info.damageDealer);
        if (!IsPresenting)
            return;
        Vector3 at = (_onHealthChangedEffectRoot ?? Object).Position;
        DamageType type = info.damageDealer.damageType;
        if (
            LocalSettings.Instance.ShowBlood
            && info.damageDealer.character.OrNull() is { } killer
            && killer == BattleManager.Instance.LocalCharacter
            && (type.IsWeapon() || type is DamageType.StationaryMachineGun or DamageType.ZombieMelee)
        )
            foreach (ParticlesEmitter emitter in _onDeathEmitters)
                emitter.Emit(at);
        foreach (ParticlesEmitter emitter in _ragdollSubstituteEmitters)
            emitter.Emit(emitter.Object.LocalPosition + Object.Position);
        if (Ragdoll.Exists())
        {
            // A client may not have received the position of the ragdoll yet.
            _onDeathAudioClipPlayer.OrNull()?.Play(position: _hips.Position);
            Ragdoll.Reset();
        }
        _ragdollSilhouetteValue = _aliveSilhouetteValue;
    }

    private void ShowRagdoll(ImpactDealer dealer)
    {
        if (!Ragdoll.Exists())
            return;
        HideOtherRagdolls();
        Ragdoll.Object.Position = Object.Position;
        UpdateRagdoll();
        Ragdoll.Object.IsActive = true;
        Ragdoll.Teleport();
        if (_deathPush <= 0 || Ragdoll.spine2.Get<Body>() is not { } chest)
            return;
        Vector3 way =
            dealer.character.OrNull() is { } killer && killer != _c
                ? Object.Position - killer.Object.Position
                : Object.Forward;
        way.Y = 0;
        if (way.LengthSquared() > 0.0001f)
            chest.Push(Vector3.Normalize(way) * _deathPush, PushKind.Impulse);
    }

    /// <summary>Hides the earlier bodies of the same player, so that he has only one.</summary>
    private void HideOtherRagdolls()
    {
        if (BattleManager.GetPlayer(_c) is not { } player)
            return;
        foreach (Character avatar in player.avatars)
            if (avatar.Exists() && avatar.visual.OrNull()?.Ragdoll.OrNull() is { } body)
                body.Object.IsActive = false;
    }

    public override void OnRevive()
    {
        base.OnRevive();
        _enemyOutlineValue = 0;
    }

    private void OnHealthChangedUpdateVisual(Health.ChangeInfo info)
    {
        if (info.increased || info.impactDealer.damageType == DamageType.GasGrenade)
            return;
        bool isLocal =
            _onHealthChangedByLocalCharacterEmitters.Length > 0
            && info.impactDealer.character.OrNull() is { } dealer
            && dealer == BattleManager.Instance.LocalCharacter;
        Vector3 at = (_onHealthChangedEffectRoot ?? Object).Position;
        foreach (
            ParticlesEmitter emitter in isLocal
                ? _onHealthChangedByLocalCharacterEmitters
                : _onHealthChangedEmitters
        )
            emitter.Emit(at);
    }

    public override void ClientUpdate()
    {
        base.ClientUpdate();
        if (Object.IsActiveInTree)
            InstallSkin();
        if (HeroSkin == null)
            return;
        UpdateEnemyOutlineMaterials();
        UpdateControllableVisuals();
    }

    private void UpdateControllableVisuals()
    {
        if (_c.IsDead || HeroSkin?.mesh is not { } body)
            return;
        if (_c.controllable.OrNull()?.sync.controllable.OrNull() is not { } seat)
            return;
        bool isShown = !seat.HideCharacterVisuals;
        // A blinking character becomes visible again by itself.
        if (body.IsEnabled != isShown && !(isShown && _immunityCache))
            SetVisualsActive(isShown);
    }

    /// <summary>Shows or hides the body, its accessories and its weapons.</summary>
    public void SetVisualsActive(bool enabled)
    {
        if (HeroSkin is not { mesh: { } body } skin)
            return;
        body.IsEnabled = enabled;
        Switch(skin.staticAccessories);
        Switch(skin.skinnedAccessories);
        Switch(skin.staticPickableVisuals);
        Switch(skin.skinnedPickableVisuals);
        // Otherwise the hat would stay visible without its owner.
        if (skin.hatVisuals.Exists())
            skin.hatVisuals.IsEnabled = enabled;
        bool isHidden = _c.CurrentControllable.OrNull() is { HideCharacterVisuals: true };
        if (_immuneShell.Exists())
            _immuneShell.IsActive = _immunityCache && !isHidden;
        ShowWeaponsAndRing(enabled, !isHidden);

        void Switch((PickableItemType type, Model? model)[] pieces)
        {
            foreach ((_, Model? model) in pieces)
                if (model.Exists())
                    model.IsEnabled = enabled;
        }
    }

    private void ShowWeaponsAndRing(bool hasWeapons, bool hasRing)
    {
        foreach (SceneObject weapon in WeaponSkins)
            if (weapon.Exists())
                weapon.IsActive = hasWeapons;
        if (_footRing.Exists())
            _footRing.IsEnabled = hasRing;
    }
}
