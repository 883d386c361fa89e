/*
 * Shows what a kit can contain in two independent ways. The tree walk visits every item of the
 * kit's list and its nested lists once per place they appear, and marks loops, missing lists and
 * heroes with problems. The estimate then plays one random opening and stores its reward count in
 * the static warning properties. Both track the chain of lists being visited to detect loops, but
 * only the tree walk is exhaustive.
 */
using Game;

/// <summary>
/// Displays the contents of a kit as a tree of scene objects, with a warning for heroes that can't be obtained.
/// </summary>
public static class KitDebugInspector
{
    /// <summary>
    /// Upper limit for list openings in one simulation. Lists nested without a loop can still
    /// multiply, so the loop check alone would not bound the work.
    /// </summary>
    private const int MaxDraws = 2000;
    /// <summary>
    /// Returned in place of a count when the simulation gives up; isRecursion tells it apart from a
    /// real count.
    /// </summary>
    private const int Recursion = 100500;

    /// <summary>Number of rewards from opening the last inspected kit once.</summary>
    public static int NumRewardsWarningCount { get; private set; }
    public static string NumRewardsWarning { get; private set; } = "";

    /// <summary>
    /// Both values otherwise stay until the next estimate.
    /// </summary>
    public static void ClearKitListInfo() => (NumRewardsWarningCount, NumRewardsWarning) = (0, "");

    /// <returns>The root of the tree.</returns>
    public static SceneObject? MakeKitListItemTree(KitItemsListId id)
    {
        if (KitsConfig.Instance.GetKitItemsListData(id) is not { } list)
            return null;
        SceneObject root = MakeListNode(list, null);
        Estimate(id, $"kit item list {id.value}");
        return root;
    }

    /// <returns>The root of the tree.</returns>
    public static SceneObject? MakeKitItemTree(KitId id)
    {
        if (KitsConfig.Instance.GetKit(id) is not { } kit)
            return null;
        SceneObject root = new($"KIT: {id.value}");
        if (KitsConfig.Instance.GetKitItemsListData(kit.itemsListId) is not { } list)
            return root;
        MakeListNode(list, root);
        Estimate(kit.itemsListId, $"kit {id.value}");
        return root;
    }

    private static SceneObject MakeListNode(KitItemsListData list, SceneObject? parent)
    {
        SceneObject node = new($"ITEM LIST: {list.id.value}; num items: {list.resultCount}", parent);
        // The path starts with the list's own id, so a list that directly contains itself is
        // caught at the first level.
        BuildKitListTree(list, node, [list.id]);
        return node;
    }

    /// <param name="path">The parent lists, including this one.</param>
    private static void BuildKitListTree(KitItemsListData list, SceneObject root, List<KitItemsListId> path)
    {
        foreach (KitItemsListData.Item item in list.items)
        {
            if (item.type != KitRewardType.ItemsList)
            {
                SceneObject node = new($"Item: {item.type}", root);
                if (item.type is KitRewardType.Hero or KitRewardType.HeroShards)
                    DescribeHero(item.heroId, node);
                continue;
            }
            string name = $"ITEM LIST: {item.itemsList.value}";
            if (KitsConfig.Instance.GetKitItemsListData(item.itemsList) is not { } nested)
                _ = new SceneObject($"{name}; NOT FOUND IN KITS CONFIG", root);
            else if (path.Contains(nested.id))
            {
                // The branch ends here, which is what keeps the walk finite. The other items are
                // still added.
                _ = new SceneObject($"{name}; RECURSION", root);
                Logger.LogError("RECURSION DETECTED! REWARD CALCULATION STOPPED.");
            }
            else
            {
                // The path works as a stack of the lists above the current one. Removing the id
                // afterwards lets the same list appear again beside this one without being taken
                // for a loop.
                path.Add(nested.id);
                BuildKitListTree(
                    nested,
                    new SceneObject($"{name}; pick: {nested.resultCount} / {nested.items.Length}", root),
                    path
                );
                path.RemoveAt(path.Count - 1);
            }
        }
    }

    private static void DescribeHero(HeroId id, SceneObject node)
    {
        // Independent of the check below, so a hero can get both a level-up node and a missing or
        // hidden node.
        if (PlayerProgressionConfig.Instance.HeroesGivenByLevelUp.Contains(id))
            _ = new SceneObject($"IS LEVEL UP ONLY HERO: {id.GetName()}, hero id {id.value}", node);
        if (GameDataConfig.Instance.GetHero(id) is not { } hero)
            _ = new SceneObject("IS MISSING HERO!", node);
        else if (!hero.isNewCharacter)
            _ = new SceneObject("IS HIDDEN HERO!", node);
    }

    private static void Estimate(KitItemsListId id, string what)
    {
        // The count comes from random draws, so inspecting the same kit twice can show different
        // numbers.
        int count = GetEstimatedMaxRewardCount(id, out bool isRecursion);
        NumRewardsWarningCount = count;
        NumRewardsWarning =
            $"Number of rewards in {what}: {(isRecursion ? "POSSIBLE RECURSION!" : count.ToString())}";
    }

    /// <summary>Simulates one random opening.</summary>
    public static int GetEstimatedMaxRewardCount(KitItemsListId id, out bool isRecursion)
    {
        // Shared by all nested calls, so the limit applies to the whole simulation and not to each
        // list.
        int draws = 0;
        int count = Open(id, []);
        isRecursion = count < 0;
        return isRecursion ? Recursion : count;

        // Returns a negative number if a list contains itself.
        int Open(KitItemsListId listId, List<KitItemsListId> path)
        {
            // The result is also negative when the limit is exceeded, so a very large kit without
            // a loop is reported as recursion too.
            if (path.Contains(listId) || ++draws > MaxDraws)
                return -1;
            // The pattern also fails on null, so an unknown list counts as no rewards. It keeps an
            // empty item array away from the random draw as well.
            if (
                KitsConfig.Instance.GetKitItemsListData(listId)
                is not { resultCount: > 0, items.Length: > 0 } list
            )
                return 0;
            path.Add(listId);
            int rewards = 0;
            for (int i = 0; i < list.resultCount; i++)
            {
                // Draws with replacement, so one item can come up several times. With three draws
                // giving two plain items and a nested list that yields 2, the count is 1 + 1 + 2 =
                // 4. A loop is noticed only if a draw leads into it.
                KitItemsListData.Item item = list.items[RandomUtils.Next(list.items.Length)];
                int found = item.type == KitRewardType.ItemsList ? Open(item.itemsList, path) : 1;
                // Passed up through all levels, which ends the simulation; the path needs no
                // cleanup then.
                if (found < 0)
                    return -1;
                rewards += found;
            }
            path.RemoveAt(path.Count - 1);
            return rewards;
        }
    }
}
