/*
 * Holds a parameter name and asks Animator for the id at the first read, so parsing content needs
 * no lookup.
 */
namespace Utils;

/// <summary>An animator parameter whose id is cached. Content files contain only its name.</summary>
public struct AnimatorParameter : IParsable<AnimatorParameter>
{
    private readonly string _name;
    private int _id;
    private bool _isIdCalculated;

    public AnimatorParameter(string name) => _name = name;

    public readonly string Name => _name;

    /// <summary>
    /// The getter changes the struct. Read through a readonly field it fills a temporary copy, and
    /// the lookup is repeated each time.
    /// </summary>
    public int Id
    {
        get
        {
            if (!_isIdCalculated)
            {
                _id = Animator.Id(_name);
                _isIdCalculated = true;
            }
            return _id;
        }
    }

    public static AnimatorParameter Parse(string s, IFormatProvider? provider) => new(s);

    public static bool TryParse(string? s, IFormatProvider? provider, out AnimatorParameter result)
    {
        result = new(s ?? "");
        return s != null;
    }
}
