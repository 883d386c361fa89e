using Game.Meta;

namespace Game.UI;

/// <summary>Shows a clan that the player is not a member of.</summary>
public sealed class ClanScreenOtherClanTab : LegacyViewTab
{
    /// <param name="byRespond">The player was invited to the clan.</param>
    public sealed record ClanViewShowInfo(ClanInfo clanInfo, bool byRespond);

    [Authored]
    private ClanView _clanView = null!;

    [Authored]
    private SceneObject _screenHeader = null!;

    private static ClanViewShowInfo? _clanViewInfo;

    static ClanScreenOtherClanTab() => App.Resetting += () => _clanViewInfo = null;

    public static event Action? onClanViewInfoChanged;

    public static ClanViewShowInfo? ClanViewInfo
    {
        get => _clanViewInfo;
        set
        {
            _clanViewInfo = value;
            onClanViewInfoChanged?.Invoke();
        }
    }

    public override void Init()
    {
        base.Init();
        onClanViewInfoChanged += OnClanInfoChanged;
    }

    protected override void OnDestroyed() => onClanViewInfoChanged -= OnClanInfoChanged;

    private void OnClanInfoChanged()
    {
        if (ClanViewInfo is { } info)
            _clanView.SetData(info.clanInfo, false, info.byRespond);
    }

    public override void Enable(int dataId)
    {
        base.Enable(dataId);
        _screenHeader.IsActive = false;
    }

    public override void Disable(bool immediately, Action? callback)
    {
        base.Disable(immediately, callback);
        _screenHeader.IsActive = true;
    }

    public override void UpdateTab() => _clanView.UpdateView();
}
