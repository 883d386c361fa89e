/*
 * Draws one skin row and carries out the choice of it. A derived row passes its texts and rarity
 * to Show, and its OnClick hands Choose the request to run. Choose decides between an offline
 * change, a connection message and a server request with a notice.
 */
namespace Game.UI;

/// <summary>A skin to choose for a hero or weapon.</summary>
public abstract class SkinScrollItemView<T> : LegacyRow<T>
    where T : class
{
    [Authored]
    private Button _button = null!;

    [Authored]
    private Image _nameBack = null!;

    [Authored]
    private Text _nameLabel = null!;

    /// <summary>Shows the number of shards owned, or that the clan provides the skin.</summary>
    [Authored]
    private SceneObject _shardsGroup = null!;

    [Authored]
    private Image _shardsBack = null!;

    [Authored]
    private Text _shardsLabel = null!;

    [Authored]
    private Image _border = null!;

    [Authored]
    private Image _alert = null!;

    [Authored]
    private AudioClipPlayer? _audioPlayer;

    protected override void OnWake()
    {
        base.OnWake();
        _button.Clicked.Add(OnClick);
    }

    /// <summary>
    /// The name is a text key, while shards is finished text; without any, the whole shard group is
    /// hidden. The colors come from the rarity's set.
    /// </summary>
    protected void Show(string name, ItemRarity rarity, string shards, bool isNew)
    {
        UIConfig.RarityColorSet look = UIConfig.Instance.GetRarityColorSet(rarity);
        _nameLabel.Value = TextsManager.GetText(name);
        _nameLabel.Color = _shardsLabel.Color = look.textColor;
        _nameBack.Color = _shardsBack.Color = look.backColor;
        _border.Color = look.color;
        _shardsGroup.IsActive = shards != "";
        _shardsLabel.Value = shards;
        _alert.IsEnabled = isNew;
    }

    /// <summary>
    /// For 3 of 10 shards it gives "3 / 10" followed by the currency sign.
    /// </summary>
    protected static string GetShards(int has, int needs) =>
        $"{has} / {needs} {UIConfig.Instance.gearCurrencySign}";

    /// <summary>Sends the selection to the account.</summary>
    protected void Choose(Action<Action?, Action?> change)
    {
        UIManager ui = UIManager.Instance;
        if (LaunchParams.Offline)
        {
            // The offline change gets no callbacks, so the sound is played here rather than on
            // success.
            _audioPlayer.OrNull()?.Play();
            change(null, null);
        }
        else if (!Meta.ServerConnection.CanAsk(online: true))
            ui.ShowConnectToChangeAccountMessage();
        else
        {
            // The returned action closes the notice, so the success callback has to keep it.
            Action endNotice = UIManager.ShowNotice("dialog_message_changing_skin");
            change(
                () =>
                {
                    endNotice();
                    _audioPlayer.OrNull()?.Play();
                },
                ui.ShowDisconnectMessage
            );
        }
    }
}
