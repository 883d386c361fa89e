/*
 * Lays out the leaderboard rows from a pool that grows on demand. InitTable fills the pool, and
 * ShowDivision hides the rows, binds one to each player and remembers the local player's row.
 * PinLocalPlayer then runs on each tab update and moves that row between the list and the pinned
 * root. The row's place in the list is kept in _pinHelper, so it can return there.
 */
using static Game.Meta.GetLeaderboardRequest;

namespace Game.UI;

// The rows. The player's own row is pinned to the edge while its position is below the viewport.
public sealed partial class RatingTablesScreenTab
{
    private const int FirstRows = 30;

    /// <summary>Space between rows.</summary>
    [Authored]
    private float _elementsOffset;

    /// <summary>Space where ranks are skipped.</summary>
    [Authored]
    private float _gap;

    [Authored]
    private float _localPlayerRootOffset;

    [Authored]
    private UiRect _tableContentRoot = null!;

    /// <summary>Marks the position of the player's row in the list.</summary>
    [Authored]
    private UiRect _pinHelper = null!;

    /// <summary>Parent of the player's row while it is pinned.</summary>
    [Authored]
    private UiRect _localPlayerRoot = null!;

    [Authored]
    private RatingTableElement _ratingTableElementPrefab = null!;

    /// <summary>
    /// The row at index i shows player i of the current division. Rows past the last player stay
    /// hidden for later use.
    /// </summary>
    private readonly List<RatingTableElement> _elements = [];
    private RatingTableElement? _localPlayerElement;

    private float RowHeight => _ratingTableElementPrefab.RectTransform.Height;

    private void InitTable()
    {
        _localPlayerRoot.Y = RowHeight + _localPlayerRootOffset;
        // Divisions of up to 30 players need no further clones.
        MakeRows(FirstRows);
        HideRows();
    }

    private void MakeRows(int count)
    {
        while (_elements.Count < count)
            _elements.Add(_ratingTableElementPrefab.Clone(_tableContentRoot.Object));
    }

    private void HideRows()
    {
        // Stops PinLocalPlayer until ShowDivision finds the player again; in a division without
        // the player it stays null.
        _localPlayerElement = null;
        foreach (RatingTableElement row in _elements)
        {
            row.Object.IsActive = false;
            // The pinned row has another parent. It must return to the list before reuse, or its
            // new position would be applied under the pinned root.
            if (row.Object.Parent != _tableContentRoot.Object)
                row.Object.SetParent(_tableContentRoot.Object, false);
        }
    }

    private void ShowDivision(Player[] players)
    {
        float step = RowHeight + _elementsOffset;
        int gap = FindGap(players);
        MakeRows(players.Length);
        HideRows();
        // The last row has no space after it, and Max keeps an empty table from getting a negative
        // height. With rows of 50, spacing 10, a gap of 40 and 5 players, the height is 60 * 5 -
        // 10 + 40 = 330.
        _tableContentRoot.Height =
            Math.Max(0, step * players.Length - _elementsOffset) + (gap > 0 ? _gap : 0);
        for (int i = 0; i < players.Length; i++)
        {
            Meta.AccountInfo player = players[i].accountInfo;
            RatingTableElement row = _elements[i];
            row.Object.IsActive = true;
            // Rows from the gap on are shifted down. With the same numbers and a gap at 3, row 2
            // is at -120 and row 3 at -220 instead of -180.
            row.RectTransform.AnchoredPosition = new(0, -step * i - (gap > 0 && i >= gap ? _gap : 0));
            row.SetValues(
                new()
                {
                    isLocal = IsLocal(players[i]),
                    tablePosition = players[i].rank,
                    avatar = AvatarConfig.Instance.GetAvatar(player.avatarId)?.Icon,
                    flag = CountryCodes.Instance.FindByCode(player.countryCode)?.flagSprite,
                    name = player.name,
                    level = PlayerProgressionConfig.Instance.GetLevel(player.experience),
                    rating = player.rating,
                }
            );
            if (!IsLocal(players[i]))
                continue;
            _localPlayerElement = row;
            _pinHelper.AnchoredPosition = row.RectTransform.AnchoredPosition;
        }
    }

    /// <summary>Index of the first row whose rank doesn't follow the previous one; 0 if there is none.</summary>
    internal static int FindGap(Player[] players)
    {
        // Ranks 1, 2, 3, 57, 58 give 3. Starting at 1 leaves 0 free to mean that there is no gap.
        for (int i = 1; i < players.Length; i++)
            if (players[i].rank - players[i - 1].rank > 1)
                return i;
        return 0;
    }

    private void PinLocalPlayer()
    {
        if (!_localPlayerElement.Exists())
            return;
        // Compares the helper and not the row, because the row itself moves when it is pinned and
        // would no longer tell where it belongs.
        bool isBelow = _pinHelper.Object.Position.Y < _localPlayerRoot.Object.Position.Y;
        UiRect home = isBelow ? _localPlayerRoot : _tableContentRoot;
        // Nothing to do until the player's place crosses the edge, which spares reparenting on
        // every update.
        if (_localPlayerElement.Object.Parent == home.Object)
            return;
        _localPlayerElement.Object.SetParent(home.Object, false);
        _localPlayerElement.RectTransform.AnchoredPosition = isBelow
            ? Vector2.Zero
            : _pinHelper.AnchoredPosition;
    }
}
