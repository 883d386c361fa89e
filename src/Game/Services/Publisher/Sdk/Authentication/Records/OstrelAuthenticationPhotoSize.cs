/*
 * Numbers three picture sizes in rising order, from Small as 0.
 */
namespace Ostrel;

public enum OstrelAuthenticationPhotoSize
{
    Small,
    Normal,
    Big,
}
