/*
 * Numbers the alert styles from 0, which stands for none.
 */
namespace Ostrel;

public enum OstrelAlertStyle
{
    kOstrelAlertStyleNone,
    kOstrelAlertStyleBanner,
    kOstrelAlertStyleAlert,
}
