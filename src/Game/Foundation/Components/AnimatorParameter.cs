namespace Utils;

/// <summary>A parameter named in content, whose id is looked up once.</summary>
public struct AnimatorParameter
{
    [Authored]
    private string _name;
    private int _id;
    private bool _isIdCalculated;

    public AnimatorParameter(string name) => _name = name;

    public readonly string Name => _name;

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
}
