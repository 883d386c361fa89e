using Message = Game.ChatEngineManager.Message;
using RowType = Game.UI.ChatComponent.MessageData.Type;

namespace Game.UI;

// The messages and separators in the list.
public sealed partial class ChatComponent
{
    private static MessageData MakeRow(Message message, RowType type, bool isNew)
    {
        bool isLocal = message.playerId == Account.Instance.PlayerId;
        return new()
        {
            type = type,
            name = message.author,
            tag = message.tag,
            tagColor = message.tagColor,
            message = message.body,
            isNew = isNew,
            isLocal = isLocal,
            nicknameColor = isLocal
                ? UIConfig.Instance.goldColor
                : UIConfig.Instance.GetColorBystring(message.playerId),
            dateTime = message.time,
            source = message,
        };
    }

    public void ProcessRecivedMessage(Message message, Channel channel)
    {
        MessageData row = MakeRow(message, channel == Channel.Clan ? RowType.Clan : RowType.Default, true);
        row.totalEffectTime = _isNewEffectTime;
        if (channel == Channel.Clan)
            TryAddDateSeparator(row);
        AddMessageToChat(row);
        OnAddNewChatMessage?.Invoke();
    }

    /// <summary>Merges older messages into the list, without duplicates and sorted by time.</summary>
    private void InsertClanHistoryMessages(List<Message> messages, bool markAsNew)
    {
        List<MessageData> rows = [.. _chatHistory.Where(row => row.type == RowType.Clan)];
        List<Message> known = [.. rows.Select(row => row.source)];
        // A player can send the same text twice within a second, so each row matches only one message.
        rows.AddRange(
            messages
                .Where(message => !known.Remove(message))
                .Select(message => MakeRow(message, RowType.Clan, markAsNew))
        );
        _hasNewMessages |= markAsNew;
        _chatHistory.Clear();
        foreach (MessageData row in rows.OrderBy(row => row.dateTime))
        {
            TryAddDateSeparator(row);
            _chatHistory.Add(row);
        }
        InitChatHistory();
        if (!_isActive)
            return;
        _chatScrollContent.SetData(_chatHistory);
        _chatScrollContent.ScrollToBottom();
    }

    private void AddMessageToChat(MessageData row)
    {
        bool follows = row.isLocal || ShouldScrollToBottom;
        _chatHistory.Add(row);
        _hasNewMessages = true;
        if (!_isActive)
        {
            ClearEmptyMessages();
            return;
        }
        _chatScrollContent.SetData(_chatHistory);
        if (follows)
            _chatScrollContent.ScrollToBottom();
    }

    /// <summary>Adds a separator if the message starts a new day.</summary>
    private void TryAddDateSeparator(MessageData row)
    {
        if (_chatHistory is not [.., var last] || last.dateTime.Date < row.dateTime.Date)
            _chatHistory.Add(new() { type = RowType.DateSeparator, dateTime = row.dateTime });
    }

    /// <summary>Pads a short history with empty rows, so that messages are aligned to the bottom.</summary>
    private void InitChatHistory()
    {
        int missing = NumberOfMessagesVisible - _chatHistory.Count;
        if (missing > 0)
            _chatHistory.InsertRange(
                0,
                Enumerable.Range(0, missing).Select(_ => new MessageData { type = RowType.Empty })
            );
    }

    private bool ClearEmptyMessages()
    {
        int spare = _chatHistory.Count - NumberOfMessagesVisible;
        int removed = _chatHistory.TakeWhile(row => row.type == RowType.Empty).Take(spare).Count();
        _chatHistory.RemoveRange(0, removed);
        return removed > 0;
    }

    /// <summary>Marks all messages as belonging to the previous squad.</summary>
    public void MakeHistoryObsolete()
    {
        if (_chatHistory is [] or [.., { type: RowType.Separator or RowType.Empty }])
            return;
        for (int i = _chatHistory.Count - 1; i >= 0 && _chatHistory[i].type == RowType.Default; i--)
            _chatHistory[i].type = RowType.Obsolete;
        AddMessageToChat(new() { type = RowType.Separator });
    }
}
