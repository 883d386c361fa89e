using RowType = Game.UI.ChatComponent.MessageData.Type;

namespace Game.UI;

/// <summary>A chat message, or the date of the messages that follow.</summary>
public sealed class ChatScrollItemView : LegacyRow<ChatComponent.MessageData>
{
    [Authored]
    private Text _name = null!;

    [Authored]
    private Text _message = null!;

    /// <summary>Centred in the row.</summary>
    [Authored]
    private Text _date = null!;

    /// <summary>Separates messages of different squads or days.</summary>
    [Authored]
    private Image _line = null!;

    /// <summary>Highlights a new message.</summary>
    [Authored]
    private Image _highlight = null!;

    protected override void Fill(ChatComponent.MessageData row)
    {
        bool isSaid = row.type is RowType.Default or RowType.Obsolete or RowType.Clan;
        _name.Value = isSaid ? ClansConfig.FormatName(row.name, row.tag, row.tagColor) : "";
        _name.Color = row.nicknameColor;
        _message.Value = isSaid ? ClansConfig.FixString(row.message) : "";
        _message.Color = row.type == RowType.Obsolete ? UIConfig.Instance.greyColor : Color.White;
        _date.Value =
            row.type == RowType.DateSeparator ? row.dateTime.ToString("d", TextsManager.Culture) : "";
        _line.IsEnabled = row.type is RowType.Separator or RowType.DateSeparator;
        ShowHighlight();
    }

    protected override void OnFrame()
    {
        if (Item is not { isNew: true } || !IsVisible)
            return;
        Item.visibleTime += Clock.Delta;
        Item.isNew = Item.visibleTime < Item.totalEffectTime;
        ShowHighlight();
    }

    private void ShowHighlight()
    {
        _highlight.IsEnabled = Item is { isNew: true, totalEffectTime: > 0 };
        if (_highlight.IsEnabled)
            _highlight.Color = _highlight.Color with
            {
                A = 0.4f * (1 - Item!.visibleTime / Item.totalEffectTime),
            };
    }
}
