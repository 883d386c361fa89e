/*
 * Receives loaded server data for the caller of OstrelService.initWithParams.
 */
namespace Ostrel;

public interface IOstrelServerDataDelegate
{
    void loadServerDataDidFinished(string jsonString);
}
