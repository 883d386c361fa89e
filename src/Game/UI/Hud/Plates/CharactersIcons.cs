namespace Game.UI.GameScreenComponents;

/// <summary>Shows a plate above each character. Enemies' plates are only visible while they are in sight.</summary>
public sealed class CharactersIcons : GameScreenComponent
{
    private const int PlatesCount = 30;

    /// <summary>Distance in canvas units between an indicator and a panel.</summary>
    private const float Margin = 8;

    private sealed class CharacterData
    {
        public bool justRevived;
        public EmojiId chatWheelMessageId;

        public void Reset() => (justRevived, chatWheelMessageId) = (false, default);
    }

    [Authored]
    private UiRect _canvasRectTransform = null!;

    /// <summary>Parent of the plates. Its anchors limit the area for them.</summary>
    [Authored]
    private UiRect _root = null!;

    /// <summary>Parts of the HUD that indicators must not cover.</summary>
    [Authored]
    private UiRect[] _panels = [];

    [Authored]
    private CharacterStatus _iconTemplate = null!;

    /// <summary>Offset from a character's head in canvas units.</summary>
    [Authored]
    private Vector2 _offset;

    [Authored]
    private Gradient _alliesGradient = new();

    [Authored]
    private Gradient _enemyGradient = new();

    /// <summary>Layers that hide enemies.</summary>
    [Authored]
    private LayerMask _layerMask;

    [Authored]
    private float _timeToShowHealth = 3;

    // Sounds for damage that the player deals and takes.
    [Authored]
    private AudioClipPlayer? _hitAudioPlayer;

    [Authored]
    private AudioClipPlayer? _hurtAudioPlayer;

    private readonly CharacterStatus[] _elements = new CharacterStatus[PlatesCount];
    private readonly int[] _timings = new int[PlatesCount];
    private readonly Dictionary<Character, CharacterData> _characterData = new(PlatesCount);
    private readonly List<Action> _unsubscribe = [];
    private Character[]? _characters;
    private BattleManager? _battle;
    private bool _isTutorial;

    public override void Init()
    {
        for (int i = 0; i < PlatesCount; i++)
        {
            _elements[i] = _iconTemplate.Clone(_root.Object);
            _elements[i].Object.IsActive = false;
        }
    }

    public override void OnScreenEnable(Character? target) => _isTutorial = BattleManager.IsTutorial;

    public override void OnScreenDisable()
    {
        foreach (CharacterStatus plate in _elements)
        {
            if (!plate.Object.IsActive)
                continue;
            plate.Gradient.FadeOut();
            plate.ToggleElements(false);
            plate.Object.IsActive = false;
        }
        _characters = null;
    }

    public override void OnGameOver() => OnScreenDisable();

    public override void OnGameStart() => Unsubscribe();

    public override void OnBattleLeft()
    {
        Unsubscribe();
        _characters = null;
        // A battle can be left before the screen has been initialized.
        foreach (CharacterStatus? plate in _elements)
            plate.OrNull()?.Forget();
    }

    protected override void OnDestroyed() => Unsubscribe();

    private void Unsubscribe()
    {
        foreach (Action undo in _unsubscribe)
            undo();
        _unsubscribe.Clear();
        _characterData.Clear();
        _battle = null;
    }

    public void InitElements(Character target)
    {
        BattleManager battle = BattleManager.Instance;
        if (!battle.Exists())
            return;
        if (_battle != battle)
            Unsubscribe();
        _characters = [.. battle.Characters.Where(c => c.GetTeamId() != TeamId.ZOMBIE)];
        bool isSpectator = LocalSettings.Instance.IsSpectator;
        UIConfig config = UIConfig.Instance;
        for (int i = 0; i < Math.Min(PlatesCount, _characters.Length); i++)
        {
            Character character = _characters[i];
            CharacterStatus plate = _elements[i];
            bool isAlly = character.GetTeamId() == target.GetTeamId() && !isSpectator;
            plate.Object.IsActive = true;
            if (_battle == null)
                Subscribe(character, plate);
            _characterData.TryAdd(character, new());
            plate.Init(
                character.battleLogic.isLocal ? CharacterStatus.DrawMode.Player
                    : isSpectator ? CharacterStatus.DrawMode.Spectator
                    : isAlly ? CharacterStatus.DrawMode.Ally
                    : CharacterStatus.DrawMode.Enemy,
                character
            );
            plate.Text = character.battleLogic.playerName;
            bool isFriendly = character.GetTeamId() == SpectatorManager.GetFriendlyTeam(target);
            plate.Gradient.Gradient = isFriendly ? _alliesGradient : _enemyGradient;
            plate.Gradient.ResetAll(true);
            plate.SetHealthBarColor(isFriendly ? config.lightBlueColor : config.redColor);
            plate.ToggleElements(false);
            plate.SetActive(false);
        }
        if (_battle != null)
            return;
        _battle = battle;
        battle.OnChatWheelMessage += OnChatWheelMessage;
        _unsubscribe.Add(() => battle.OnChatWheelMessage -= OnChatWheelMessage);
    }

    private void Subscribe(Character character, CharacterStatus plate)
    {
        Health health = character.Health;
        health.onValueChanged += OnHealth;
        health.onRevive += OnRevive;
        _unsubscribe.Add(() =>
        {
            health.onValueChanged -= OnHealth;
            health.onRevive -= OnRevive;
        });

        void OnHealth(Health.ChangeInfo change) => ShowHit(character, plate, change);
        void OnRevive() => _characterData[character].justRevived = true;
    }

    /// <summary>Shows damage that the player takes or deals, and no other.</summary>
    private void ShowHit(Character character, CharacterStatus plate, Health.ChangeInfo change)
    {
        if (change.increased || change.impactDealer.character.OrNull() is not { } dealer)
            return;
        Character? local = BattleManager.Instance.OrNull()?.LocalCharacter.OrNull();
        if (character != local)
        {
            if (dealer != local)
                return;
            plate.Health_onValueChanged(character, change, _timeToShowHealth);
        }
        (character == local ? _hurtAudioPlayer : _hitAudioPlayer).OrNull()?.Play(playIfBusy: false);
        plate.ShowDamageScore(change);
        // Only for damage taken and for kills: shaking at each of the player's own hits would never stop.
        if (character == local || character.Health.GetValue() <= 0)
            UIManager.Instance.GameCamera.OrNull()?.Nudge();
    }

    private void OnChatWheelMessage(EmojiId id, Character? character)
    {
        if (!character.Exists())
            return;
        _characterData.TryAdd(character, new());
        _characterData[character].chatWheelMessageId = id;
    }

    public override void UpdateComponent(Character? target, bool immediately)
    {
        if (target.Exists() && _characters == null)
            InitElements(target);
        if (BattleCamera is not { } camera)
            return;
        OnScreenIconsPositionHelper.CameraData view = new(camera);
        for (int i = 0; i < PlatesCount; i++)
        {
            CharacterStatus plate = _elements[i];
            if (!plate.Object.IsActive)
                continue;
            if (
                target.Exists()
                && i < _characters!.Length
                && _characters[i] is { } character
                && character.Exists()
            )
                UpdatePlate(plate, character, target, view, ref _timings[i]);
            else
                plate.SetActive(false);
        }
    }

    private void UpdatePlate(
        CharacterStatus plate,
        Character character,
        Character target,
        in OnScreenIconsPositionHelper.CameraData view,
        ref int timing
    )
    {
        // The body may still be loading, at the start or when the player returns as another hero.
        if (!character.battleLogic.sync.isActiveAvatar || character.visual.HeroSkin == null)
        {
            plate.SetActive(false);
            return;
        }
        CharacterData data = _characterData[character];
        if (data.justRevived)
        {
            data.justRevived = false;
            plate.SetActive(false);
            plate.Gradient.ResetAll(true);
        }
        OnScreenIconsPositionHelper.IconPositionInfo info = OnScreenIconsPositionHelper.GetIconPosition(
            character.visual.Head.Position,
            _offset,
            view,
            _canvasRectTransform,
            _root
        );
        bool inView = !info.outOfView,
            sameTeam = character.GetTeamId() == target.GetTeamId(),
            isSpectator = LocalSettings.Instance.IsSpectator;
        if (!sameTeam && !inView && !isSpectator && !plate.ShowingChatIcon)
        {
            plate.SetActive(false);
            return;
        }
        if (character.IsDead)
        {
            plate.Gradient.FadeOut();
            data.Reset();
            plate.ToggleElements(false);
            // The name of a dead character remains for a moment, but not at the screen edge.
            if (!inView)
                plate.SetActive(false);
            return;
        }
        plate.SetActive(true);
        Blink(plate, character.Health, target, ref timing);
        Place(plate, info);

        bool isKnown = inView && (isSpectator || !_isTutorial && sameTeam);
        bool isSeen = inView && !(isSpectator && isKnown) && CanSee(character);
        bool isVisible = !character.battleLogic.sync.IsHiddenByInvisibility;
        plate.ShowNickname((isKnown || isSeen && !sameTeam) && isVisible);
        plate.UpdateHealth(character.GetHealthNormalized());
        plate.ShowHealth((isSpectator || isSeen && !_isTutorial) && isVisible, false);
        plate.ShowOffScreenPointer(info.outOfView && isVisible && !_isTutorial);
        ShowPhrase(plate, data, sameTeam, inView, isSpectator);
    }

    /// <summary>If a panel moves an indicator away from the screen edge, it points exactly at its target.</summary>
    private void Place(CharacterStatus plate, OnScreenIconsPositionHelper.IconPositionInfo info)
    {
        Vector2 wanted = _canvasRectTransform.Rect.Size * info.position,
            at = info.outOfView
                ? OnScreenIconsPositionHelper.KeepClear(wanted, _canvasRectTransform, _panels, Margin)
                : wanted;
        plate.RectTransform.AnchoredPosition = at;
        // For spectators the plates are bars, which shouldn't be tilted.
        float angle =
            at == wanted || LocalSettings.Instance.IsSpectator
                ? info.angle
                : float.RadiansToDegrees(Trig.Atan2(at.X, -at.Y));
        plate.Object.LocalAngles = new(0, 0, angle);
    }

    private static void Blink(CharacterStatus plate, Health health, Character target, ref int timing)
    {
        int time = health.DealtDamageTiming;
        if (time == 0)
            plate.Gradient.ResetAll(true);
        else if (time != timing && health.ImpactDealer.character == target)
        {
            plate.Gradient.SetBlinkActive();
            timing = time;
        }
    }

    private static void ShowPhrase(
        CharacterStatus plate,
        CharacterData data,
        bool sameTeam,
        bool inView,
        bool isSpectator
    )
    {
        if (data.chatWheelMessageId.value == 0)
            return;
        EmojiConfig emoji = EmojiConfig.Instance;
        ChatWheelConfig wheel = ChatWheelConfig.Instance;
        int id = data.chatWheelMessageId.value;
        bool isForTeam = emoji.IsTeamOnlyEmoji(id);
        if (
            emoji.GetEmojiSprite(id) is { } icon
            && (sameTeam && isForTeam || inView && (isSpectator || !isForTeam))
        )
            plate.ShowChatWheelIcon(
                icon,
                isForTeam ? wheel.TeamMessageColor : wheel.TauntColor,
                wheel.ShowTime
            );
        data.chatWheelMessageId = default;
    }

    /// <summary>Whether any part of the character is visible to the camera.</summary>
    public bool CanSee(Character? character)
    {
        if (!character.Exists() || BattleCamera is not { } camera)
            return false;
        Vector3 eye = camera.Object.Position;
        foreach (SceneObject limb in character.controllerLogic.BoundingLimbsY)
            if (!Physics.Line(eye, limb.Position, _layerMask, false, out _))
                return true;
        return false;
    }
}
