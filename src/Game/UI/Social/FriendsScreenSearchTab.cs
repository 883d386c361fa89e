/*
 * Shows either the friend list or the results of a search on the same kind of card. _search
 * selects the mode: null lets UpdateEvent load the friends periodically, while a text stops that.
 * SearchClick and CancelClick switch the mode and clear the old cards and messages. Answers arrive
 * later, so the callbacks check _search again and drop those that no longer fit.
 */
using System.Text.RegularExpressions;
using static FriendsToggleSelector;

namespace Game.UI2;

/// <summary>The friend list, or the results of a search by name.</summary>
public sealed partial class FriendsScreenSearchTab : FriendsScreenAbstract<FriendResult>
{
    /// <summary>
    /// Counted after invalid characters are removed: 30 characters are still searched for, 31
    /// aren't.
    /// </summary>
    private const int LongestSearch = 30;

    [Authored]
    private TextInput _inputField = null!;

    [Authored]
    private Button _searchButton = null!;

    /// <summary>Returns to the friend list.</summary>
    [Authored]
    private Button _cancelButton = null!;

    [Authored]
    private FriendResult _friendResultTemplate = null!;

    [Authored]
    private SceneObject _noFriendsFoundMessage = null!;

    [Authored]
    private SceneObject _noPlayersFoundMessage = null!;

    /// <summary>The search text, or null while the friend list is shown.</summary>
    private string? _search;

    /// <summary>Matches characters that aren't allowed in names.</summary>
    [GeneratedRegex("[^\u00A0-\u00FF\u20A0-\u20CF\u0400-\u04FF\u0000-\u007F]+")]
    private static partial Regex InvalidCharacters { get; }

    protected override FriendResult Template => _friendResultTemplate;

    public override void InitTab(AbstractScreen2 parentScreen)
    {
        base.InitTab(parentScreen);
        _searchButton.Clicked.Add(SearchClick);
        // Stays disabled until OnWritten sees some text.
        _searchButton.IsInteractable = false;
        _cancelButton.Clicked.Add(CancelClick);
        _cancelButton.Object.IsActive = false;
        _inputField.onValueChanged.Add(OnWritten);
        _inputField.onEndEdit.Add(_ =>
        {
            // Leaving the field also ends the editing, but must not start a search.
            if (_inputField.wasSubmitted)
                SearchClick();
        });
        ClearMessageScreen();
    }

    public override void UpdateTabData()
    {
        // UpdateEvent does nothing while the friends toggle is off, so the toggle is switched on
        // first.
        Open(ToggleFriendsButtonName.FriendsButton);
        UpdateEvent();
    }

    protected override void UpdateEvent()
    {
        // Searching requires a server connection.
        if (
            _search == null
            && IsOn(ToggleFriendsButtonName.FriendsButton)
            && Meta.ServerConnection.Instance.Exists()
        )
            LoadFriends();
    }

    private void OnWritten(string text)
    {
        _searchButton.IsInteractable = text.Length > 0;
        // Emptying the field by hand ends the search, just like the cancel button.
        if (text.Length == 0 && _search != null)
            CancelClick();
    }

    private void LoadFriends() =>
        Friends.Instance.ListFriends(
            answer =>
            {
                // A search may have started since the request, and the friends must not replace
                // its results.
                if (_search != null)
                    return;
                ClearMessageScreen();
                _noFriendsFoundMessage.IsActive = answer.friends.Length == 0;
                ShowPlayers(answer.friends);
            },
            null
        );

    private void SearchClick()
    {
        string text = CheckMessage(_inputField.text);
        // Shows the player the text that is really searched for.
        _inputField.text = text;
        DeleteOldContent();
        ClearMessageScreen();
        if (text.Length is 0 or > LongestSearch)
            return;
        _search = text;
        _cancelButton.Object.IsActive = true;
        Friends.Instance.SearchPlayers(
            text,
            players =>
            {
                // The player may have started another search.
                if (_search != text)
                    return;
                // SearchClick has already put the old cards back, so there are none to keep as in
                // ShowPlayers.
                InstantiateCardObjects(players);
                _noPlayersFoundMessage.IsActive = players.Length == 0;
            },
            () => Logger.LogWarning("Failed to update friends")
        );
    }

    /// <summary>
    /// Removes invalid characters and keeps the rest in order, so "Ann★★" becomes "Ann". Cyrillic
    /// and accented Latin letters up to U+00FF stay.
    /// </summary>
    internal static string CheckMessage(string text) => InvalidCharacters.Replace(text, "");

    private void CancelClick()
    {
        // Has to come first. Emptying the field can trigger OnWritten, which would call this
        // method again while _search is set, and UpdateEvent loads the friends only if it is null.
        _search = null;
        _inputField.text = "";
        _cancelButton.Object.IsActive = false;
        DeleteOldContent();
        ClearMessageScreen();
        UpdateEvent();
    }

    private void ClearMessageScreen() =>
        _noFriendsFoundMessage.IsActive = _noPlayersFoundMessage.IsActive = false;
}
