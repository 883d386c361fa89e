/*
 * Lists the two modes that LogAggregator takes in its constructor and in SetMode.
 */
namespace Utils.RemoteLogger;

public enum Mode
{
    MODE_ALL,
    MODE_ANALYTICS,
}
