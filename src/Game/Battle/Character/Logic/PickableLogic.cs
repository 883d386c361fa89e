using KNet;

namespace Game.CharacterLogic;

/// <summary>Carries flags, money cases and backpacks.</summary>
public sealed class PickableLogic : AbstractLogic, IPickableCollector
{
    /// <summary>Seconds after dropping things in which nothing is picked up.</summary>
    private const float PickPause = 2;

    /// <summary>Where the character can pick things up although it sits.</summary>
    [Authored]
    private ControllableType[] _openControllables = [];

    /// <summary>First picked, first.</summary>
    private readonly List<PickableItem> _pickableItems = [];
    private double _pickLockEnd;
    private Utils.AudioManager.Source? _pickAudio;
    private AudioClipPlayer? _pickAudioPlayer;

    private bool IsPickLocked => Clock.Now < _pickLockEnd;

    private bool IsLocalCharacter => BattleManager.Instance.LocalCharacter == _c;

    private static bool IsCaptureTheFlag =>
        BattleManager.Instance.MissionType == LevelData.MissionType.CaptureTheFlag;

    private static BuffId FlagBearerDebuff => GameplayConfig.Instance.captureTheFlagSettings.flagBearerDebuff;

    /// <summary>The latest time that travels: what begins then never runs out.</summary>
    private static int EndOfTime => NetworkEnviroment.Settings.MaxGameTime;

    /// <summary>Takes an item, if the character may.</summary>
    /// <param name="force">Also the dead and monsters, who spawn with it.</param>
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
        if (_c.IsInsideVehicle() && !CanPickInVehicle())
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
            _c.buffLogic.ApplyBuff(FlagBearerDebuff, EndOfTime, ImpactDealer.empty);
    }

    private bool CanPickInVehicle() =>
        BattleManager.Instance.GameLogic.OrNull()?.CanPickPickableWhileInVehicle(_c) == true
        && _openControllables.Contains(_c.ControllableType);

    /// <summary>Lets go of an item.</summary>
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
        item.Drop();
    }

    /// <summary>Lets go of all that is carried, and picks nothing up for a moment.</summary>
    public void DropCurrentPickable()
    {
        if (NetworkEnviroment.IsClient || NetworkEnviroment.IsOffline && _pickableItems.Count == 0)
            return;
        DropAll();
        if (!IsPickLocked)
            _pickLockEnd = Clock.Now + PickPause;
    }

    private void DropAll()
    {
        while (_pickableItems.Count > 0)
            Drop(_pickableItems[0]);
    }

    public bool HasAnyItem => _pickableItems.Count > 0;

    /// <summary>The carried item of a kind.</summary>
    public PickableItem? GetItem(PickableItemType type)
    {
        foreach (PickableItem item in _pickableItems)
            if (item.Type == type)
                return item;
        return null;
    }

    public NetworkIdentity GetNetworkIdentity() => _c.NetworkIdentity;

    public override void OnDeath(Health.DeathInfo info)
    {
        if (!NetworkEnviroment.IsClient)
            DropAll();
    }

    public override void ServerUpdate(bool fullUpdate)
    {
        foreach (PickableItem item in _pickableItems)
        {
            item.Object.Position = _c.Object.Position;
            item.Object.Rotation = _c.Object.Rotation;
        }
    }

    public override void ClientUpdate()
    {
        if (_pickableItems.Count == 0 || _c.visual.HeroSkin is not { } skin || !IsLocalCharacter)
            return;
        foreach (PickableItem item in _pickableItems)
            skin.SwitchPickableVisualState(item.Type, true);
    }

    /// <summary>The player hears it, one at a time.</summary>
    private void PlayPickSound(PickableItem item)
    {
        if (item.Object.Get<AudioClipPlayer>() is not { } player || !IsLocalCharacter)
            return;
        if (_pickAudio is not { isBusy: true } || _pickAudio.player != _pickAudioPlayer)
            (_pickAudio, _pickAudioPlayer) = (player.Play(), player);
    }
}
