/*
 * Tells whether one fulfilled condition is enough or all are needed.
 */
namespace Game;

public enum QuestConditionType
{
    Any,
    All,
}
