/*
 * Shows results of earlier matches, taken from the account, from a saved result or from a local
 * file grouped by player. MetaGameResultDebug loads that file once, then lets the user choose a
 * player and a match. Upload sends the chosen result to the server, and on success
 * WatchSavedMatchResult fetches it back and displays it. The fields mResults and player decide
 * which step of the screen is drawn.
 */
using System.Text.Json;
using MetaDebug;

namespace Game.UI2;

// Shows results of earlier matches.
public sealed partial class MainMenuDebugButtons
{
    /// <summary>
    /// The field names are the JSON property names, so renaming one would leave it at its default
    /// after loading.
    /// </summary>
    public sealed class PlayerMatchResults
    {
        public string player_id = "";
        public string player_name = "";

        /// <summary>One serialized result per match, in the server's format.</summary>
        public string[] results = [];
    }

    /// <summary>A file with match results, grouped by player.</summary>
    public sealed class PlayerMatchResultsInfo
    {
        /// <summary>
        /// System.Text.Json ignores public fields by default; without IncludeFields the players
        /// would stay empty.
        /// </summary>
        private static readonly JsonSerializerOptions Options = new() { IncludeFields = true };

        public PlayerMatchResults[] players = [];

        /// <returns>Null if the file doesn't exist or can't be read.</returns>
        public static PlayerMatchResultsInfo? Load(string path)
        {
            if (!File.Exists(path))
                return null;
            try
            {
                // Also gives null when the file holds just the JSON literal null.
                return JsonSerializer.Deserialize<PlayerMatchResultsInfo>(File.ReadAllText(path), Options);
            }
            catch (Exception e) when (e is JsonException or IOException)
            {
                Logger.LogError($"Can't read match results from {path}: {e.Message}");
                return null;
            }
        }
    }

    private const string ResultsFile = "matches.mresults";

    private readonly ActionButtonsContext gameResultContext = new();
    private readonly ActionButtonsContext gameResultContextMatches = new();
    private PlayerMatchResultsInfo? mResults;
    /// <summary>
    /// The player whose matches are listed, or null while the list of players is shown.
    /// </summary>
    private PlayerMatchResults? player;

    /// <summary>Prevents repeated attempts to read an invalid file.</summary>
    private bool _wereResultsTried;

    private void MetaGameResultDebug(LinePrinter printer)
    {
        if (printer.Button("View account 'last' result"))
            WatchSavedMatchResult();
        if (mResults == null)
        {
            string path = Path.Combine(Files.Developer, ResultsFile);
            // The flag is set only once the file exists, so a file added while the menu is in use
            // is still picked up. It is set before Load, so a failed read isn't repeated on each
            // draw.
            if (!_wereResultsTried && File.Exists(path))
            {
                _wereResultsTried = true;
                mResults = PlayerMatchResultsInfo.Load(path);
                return;
            }
            printer.Print($"Match results should be saved to {ResultsFile} file");
            printer.Print("No file found.");
            return;
        }
        if (player == null)
        {
            printer.Print("Players:");
            printer.StartToggleButtons(gameResultContext, 5);
            foreach (PlayerMatchResults one in mResults.players)
                if (printer.ToggleActionButton(one.player_name))
                    player = one;
        }
        else
        {
            printer.Print($"Selected player: {player.player_name}");
            // The click is only remembered here, because the loop below still reads
            // player.results. The selection is cleared after it.
            bool isLeft = printer.Button("Select Other");
            printer.Print("Matches:");
            printer.StartToggleButtons(gameResultContextMatches, 10);
            for (int i = 0; i < player.results.Length; i++)
                if (printer.ToggleActionButton($"Match {i + 1}"))
                    Upload(player.results[i]);
            if (isLeft)
            {
                player = null;
                // The next player may have a different number of matches, so the layout kept in
                // the context no longer fits.
                gameResultContextMatches.ButtonCountChanged();
            }
        }
        printer.FinishToggleButtons(false);
        printer.Print("");
    }

    /// <summary>
    /// The result takes a round trip: it is sent compressed as Base64, and fetched from the account
    /// only if the command succeeds.
    /// </summary>
    private void Upload(string result)
    {
        Logger.LogError($"Match result data len: {result.Length}");
        ExecDebugCmd("set_mresult_" + ClientManager.CompressAndBase64(result), WatchSavedMatchResult);
    }

    /// <summary>
    /// The menu closes when the result arrives and not on the click, so it stays open while the
    /// request runs.
    /// </summary>
    public void WatchSavedMatchResult() =>
        Account.Instance.GetLostMatchResult(
            result =>
            {
                CloseMenu();
                ClientManager.Instance.ShowDebugGameResult(result);
            },
            null
        );

    /// <summary>
    /// Displays a saved result by its path, without the debug command that Upload uses.
    /// </summary>
    public void ShowResult(string path)
    {
        CloseMenu();
        ClientManager.Instance.ShowDebugGameResult(path);
    }
}
