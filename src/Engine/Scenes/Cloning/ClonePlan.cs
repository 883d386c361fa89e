using System.Linq.Expressions;
using System.Reflection;

namespace Engine;

/// <summary>
/// How to copy the authored members of a type. The first copies interpret the plan, which is cheap to create; for
/// types that are cloned often it is compiled.
/// </summary>
internal sealed class ClonePlan
{
    private const int UsesBeforeCompiling = 20;

    private static readonly Dictionary<Type, ClonePlan> Plans = [];

    private readonly Type _type;
    private Expression<Action<object, object, CloneMap>>? _source;
    private Action<object, object, CloneMap> _copy;
    private int _uses;

    private ClonePlan(Type type)
    {
        _type = type;
        _source = Write(type);
        _copy = _source.Compile(preferInterpretation: true);
    }

    public static ClonePlan Of(Type type)
    {
        if (!Plans.TryGetValue(type, out ClonePlan? plan))
            Plans[type] = plan = new ClonePlan(type);
        return plan;
    }

    public object New() => Activator.CreateInstance(_type, true)!;

    public void Copy(object from, object to, CloneMap map)
    {
        if (_source != null && ++_uses > UsesBeforeCompiling)
        {
            _copy = _source.Compile();
            _source = null;
        }
        _copy(from, to, map);
    }

    private static Expression<Action<object, object, CloneMap>> Write(Type type)
    {
        ParameterExpression from = Expression.Parameter(typeof(object));
        ParameterExpression to = Expression.Parameter(typeof(object));
        ParameterExpression map = Expression.Parameter(typeof(CloneMap));
        ParameterExpression source = Expression.Variable(type);
        ParameterExpression target = Expression.Variable(type);
        List<Expression> body = new()
        {
            Expression.Assign(source, Expression.Convert(from, type)),
            Expression.Assign(target, Expression.Convert(to, type)),
        };
        foreach (AuthoredMember member in AuthoredType.Of(type).Members)
        {
            MemberExpression value = Member(source, member);
            if (member.CanSet)
                body.Add(Expression.Assign(Member(target, member), Copied(value, member.Type, map)));
            else
                body.Add(
                    Expression.Call(
                        typeof(ValueCloner),
                        nameof(ValueCloner.Into),
                        null,
                        value,
                        Member(target, member),
                        map
                    )
                );
        }
        body.Add(Expression.Empty());
        return Expression.Lambda<Action<object, object, CloneMap>>(
            Expression.Block([source, target], body),
            from,
            to,
            map
        );
    }

    private static MemberExpression Member(Expression of, AuthoredMember member) =>
        member.Info is FieldInfo field
            ? Expression.Field(of, field)
            : Expression.Property(of, (PropertyInfo)member.Info);

    private static Expression Copied(Expression value, Type type, Expression map) =>
        ValueCloner.IsShared(type)
            ? value
            : Expression.Call(typeof(ValueCloner), nameof(ValueCloner.Of), [type], value, map);
}
