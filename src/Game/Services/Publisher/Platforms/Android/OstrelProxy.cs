namespace Ostrel.Android;

/// <summary>Implements a Java interface of the publisher's library, named without its package.</summary>
internal abstract class OstrelProxy(string name) : JavaProxy(OstrelHelper.FullName(name));
