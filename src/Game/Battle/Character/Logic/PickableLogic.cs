using KNet;

namespace Game.CharacterLogic;

/// <summary>Lets the character carry flags, money cases and backpacks.</summary>
public sealed class PickableLogic : AbstractLogic, IPickableCollector
{
    /// <summary>How long the character can't pick up anything after dropping his items, in seconds.</summary>
    private const float PickPause = 2;

    /// <summary>The types of seats in which the character can pick up items.</summary>
    [Authored]
    private ControllableType[] _openControllables = [];

    /// <summary>The carried items, in the order in which they were picked up.</summary>
    private readonly List<PickableItem> _pickableItems = [];
    private double _pickLockEnd;
    private Utils.AudioManager.Source? _pickAudio;
    private AudioClipPlayer? _pickAudioPlayer;

    private bool IsPickLocked => Clock.Now < _pickLockEnd;

    private bool IsLocalCharacter => BattleManager.Instance.LocalCharacter == _c;

    private static bool IsCaptureTheFlag =>
        BattleManager.Instance.MissionType == LevelData.MissionType.CaptureTheFlag;

    private static BuffId FlagBearerDebuff => GameplayConfig.Instance.captureTheFlagSettings.flagBearerDebuff;

    /// <summary>The highest battle time that can be sent. A buff that starts then never ends.</summary>
    private static int MaxTime => NetworkEnviroment.Settings.MaxGameTime;

    /// <summary>Picks up an item if that is allowed.</summary>
    /// <param name="force">Also allows it for monsters and dead characters, who can be created with items.</param>
    public void Pick(PickableItem item, bool force)
    {
        if (IsPickLocked)
            return;
        bool isForbidden =
            item is FlagItem { TeamRestriction: not TeamId.NONE and var team } && team != _c.GetTeamId();
        if (NetworkEnviroment.IsClient)
        {
            if (isForbidden)
                return;
            _pickableItems.Add(item);
            PlayPickSound(item);
            return;
        }
        if (_c.CurrentControllable != null && !CanPickInVehicle())
            return;
        if (!force && (_c.IsDead || _c.GetTeamId() == TeamId.ZOMBIE))
            return;
        if (BattleManager.Instance.MissionType == LevelData.MissionType.Scavenging)
            BattleManager.Instance.SendGameModeNotification(
                EGameModeNotification.ScavengingObjectPicked,
                _c.GetTeamId(),
                _c.Player?.id ?? ""
            );
        if (isForbidden)
        {
            ((FlagItem)item).Return(_c);
            return;
        }
        _pickableItems.Add(item);
        PlayPickSound(item);
        item.Pick(this);
        if (IsCaptureTheFlag)
            _c.buffLogic.ApplyBuff(FlagBearerDebuff, MaxTime, ImpactDealer.empty);
    }

    private bool CanPickInVehicle() =>
        BattleManager.Instance.GameLogic.OrNull()?.CanPickPickableWhileInVehicle(_c) == true
        && _openControllables.Contains(_c.ControllableType);

    /// <summary>Drops an item.</summary>
    public void Drop(PickableItem item)
    {
        if (!NetworkEnviroment.IsServer)
            _c.visual.HeroSkin?.SwitchPickableVisualState(item.Type, false);
        _c.battleLogic.sync.isHoldingPickableObject = false;
        if (item.Type == PickableItemType.MoneyCase)
            BattleManager.Instance.History.LogMoneyCaseHeld(
                _c,
                _c.Player,
                NetworkEnviroment.TimeManager.CurrentTime - item.pickTime
            );
        if (item.Type == PickableItemType.Flag && IsCaptureTheFlag)
            _c.buffLogic.RemoveBuff(FlagBearerDebuff);
        _pickableItems.Remove(item);
        // He may have been moved since the last update.
        TakeAlong(item);
        item.Drop();
    }

    /// <summary>Drops all items. The character can't pick up anything for a moment.</summary>
    public void DropCurrentPickable()
    {
        if (NetworkEnviroment.IsClient || NetworkEnviroment.IsOffline && _pickableItems.Count == 0)
            return;
        DropAll();
        if (!IsPickLocked)
            _pickLockEnd = Clock.Now + PickPause;
    }

    /// <summary>Drops all items without a pause.</summary>
    public void DropAll()
    {
        while (_pickableItems.Count > 0)
            Drop(_pickableItems[0]);
    }

    public bool HasAnyItem => _pickableItems.Count > 0;

    /// <summary>The carried item of a type; null if there is none.</summary>
    public PickableItem? GetItem(PickableItemType type)
    {
        foreach (PickableItem item in _pickableItems)
            if (item.Type == type)
                return item;
        return null;
    }

    public NetworkIdentity GetNetworkIdentity() => _c.NetworkIdentity;

    public override void ServerUpdate(bool fullUpdate)
    {
        foreach (PickableItem item in _pickableItems)
            TakeAlong(item);
    }

    private void TakeAlong(PickableItem item)
    {
        item.Object.Position = _c.Object.Position;
        item.Object.Rotation = _c.Object.Rotation;
    }

    public override void ClientUpdate()
    {
        if (_pickableItems.Count == 0 || _c.visual.HeroSkin is not { } skin || !IsLocalCharacter)
            return;
        foreach (PickableItem item in _pickableItems)
            skin.SwitchPickableVisualState(item.Type, true);
    }

    /// <summary>Only audible for the player who picks up the item. Sounds don't overlap.</summary>
    private void PlayPickSound(PickableItem item)
    {
        if (item.Object.Get<AudioClipPlayer>() is not { } player || !IsLocalCharacter)
            return;
        if (_pickAudio is not { isBusy: true } || _pickAudio.player != _pickAudioPlayer)
            (_pickAudio, _pickAudioPlayer) = (player.Play(), player);
    }
}
