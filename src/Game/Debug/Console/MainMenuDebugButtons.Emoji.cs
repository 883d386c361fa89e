/*
 * Draws the emoji page of the debug menu, where missing emojis are handed out by console command
 * and a new equipped set is put together. Clicking a current slot copies the account's selection
 * into a draft, picking an owned emoji overwrites that slot in the draft, and the apply button
 * sends the draft to the account. The draft, the slot index and the picking flag are fields
 * because the page is redrawn between clicks.
 */
using MetaDebug;

namespace Game.UI2;

// The emojis that the player owns, and the six that are equipped.
public sealed partial class MainMenuDebugButtons
{
    private const int EmojiSlots = 6;

    private readonly ActionButtonsContext emojiItemsToGiveContext = new();
    private readonly ActionButtonsContext emojiItemsToGiveContext2 = new();

    /// <summary>The selection that is being edited.</summary>
    private List<EmojiId>? newEquippedEmoji;
    /// <summary>
    /// Slot of the draft to overwrite; it has meaning while selectingEmoji is true.
    /// </summary>
    private int newEmojiIndex;
    private bool selectingEmoji;

    private static IEnumerable<EmojiItemData> AllEmoji =>
        EmojiConfig.Instance.groups.SelectMany(group => group.emoji);

    private void MetaDebugEmojiItems(LinePrinter printer)
    {
        Account account = Account.Instance;
        // One set splits the config's emojis in two: those outside it get a Give button, those
        // inside it can be put in a slot.
        HashSet<EmojiId> owned =
        [
            .. account.AvailableEmoji.Where(emoji => emoji.isUnlocked).Select(emoji => emoji.id),
        ];
        printer.StartToggleButtons(emojiItemsToGiveContext, 6);
        foreach (EmojiItemData emoji in AllEmoji)
            if (!owned.Contains(emoji.id))
                Command(printer, "Give " + emoji.id.GetName(), $"add_emoji_{emoji.id.value}");
        printer.FinishToggleButtons(false);
        if (owned.Count > 0)
            DrawEmojiSlots(printer, owned, account.SelectedEmoji);
    }

    private void DrawEmojiSlots(LinePrinter printer, HashSet<EmojiId> owned, List<EmojiId> selected)
    {
        printer.Print("Current emoji:");
        printer.StartToggleButtons(selected.Count);
        for (int i = 0; i < selected.Count; i++)
            if (printer.ToggleActionButton(selected[i].GetName() ?? ""))
            {
                newEmojiIndex = i;
                // With a draft of 4 entries and 6 selected, Skip(4) appends the last two and keeps
                // earlier edits.
                newEquippedEmoji ??= [];
                // The account may have got more slots since the list was created.
                newEquippedEmoji.AddRange(selected.Skip(newEquippedEmoji.Count));
                selectingEmoji = true;
            }
        if (newEquippedEmoji != null)
        {
            printer.Print("New selected emoji:");
            printer.StartToggleButtons(newEquippedEmoji.Count);
            foreach (EmojiId emoji in newEquippedEmoji)
                printer.ToggleActionButton(emoji.GetName() ?? "");
        }
        if (selectingEmoji)
        {
            printer.Print($"Select emoji for slot [{newEmojiIndex}]");
            printer.StartToggleButtons(emojiItemsToGiveContext2, 6);
            foreach (EmojiItemData emoji in AllEmoji)
                if (owned.Contains(emoji.id) && printer.ToggleActionButton("Set " + emoji.id.GetName()))
                {
                    // The index is valid because the click that set it also filled the draft to at
                    // least selected.Count entries.
                    newEquippedEmoji![newEmojiIndex] = emoji.id;
                    selectingEmoji = false;
                }
            printer.FinishToggleButtons(false);
        }
        else if (newEquippedEmoji != null && printer.Button("Apply new emoji list"))
            ApplyEmoji(newEquippedEmoji);
    }

    private void ApplyEmoji(List<EmojiId> chosen)
    {
        // Padding makes six[0] to six[5] exist for a short list: 4 chosen emojis are followed by
        // two default ids. Entries past the sixth are not sent.
        EmojiId[] six = [.. chosen, .. new EmojiId[EmojiSlots]];
        ShowDebugProcessing("Setting new emoji...");
        Account.Instance.ChangeSelectedEmoji(
            six[0],
            six[1],
            six[2],
            six[3],
            six[4],
            six[5],
            () => CloseDebugProcessing("OK!"),
            () => CloseDebugProcessingWithError("Failed!")
        );
    }
}
