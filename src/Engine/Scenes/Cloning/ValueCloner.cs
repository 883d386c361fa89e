/*
 * Copies the member values of a template for its clone. Of uses a delegate that Copier<T> picks
 * once for each declared type: shared values pass through, engine objects are looked up in the
 * CloneMap, and arrays, lists, dictionaries, structs and plain data each have a helper that copies
 * their parts in turn. When the declared type says too little, as with an interface or object,
 * Data hands the value to Any, which picks again by runtime type. Into fills an object that
 * already exists instead of returning a new one.
 */
using System.Collections;
using System.Collections.Concurrent;
using System.Reflection;

namespace Engine;

/// <summary>Copies single values for a clone.</summary>
internal static class ValueCloner
{
    /// <summary>
    /// Keeps the answer for each type, so that the walk over the fields in Find is not repeated for
    /// each copied value.
    /// </summary>
    private static readonly ConcurrentDictionary<Type, bool> Shared = [];

    /// <summary>
    /// Whether original and clone can share a value: numbers, strings, assets, curves and types made only of these.
    /// </summary>
    public static bool IsShared(Type type) => Shared.GetOrAdd(type, Find);

    public static T Of<T>(T value, CloneMap map) => Copier<T>.Copy(value, map);

    /// <summary>Copies into an existing object, for read-only members that the component creates itself.</summary>
    public static void Into(object? from, object? to, CloneMap map)
    {
        // If either side is null, no case matches and the target stays as constructed. Signals and
        // lists come first because the last case would accept them too.
        switch (from, to)
        {
            case (ISignal a, ISignal b):
                // Calls that the constructor of the target added would otherwise stay beside the
                // copied ones.
                b.Calls.Clear();
                foreach (SignalCall call in a.Calls)
                {
                    b.Calls.Add(
                        new SignalCall
                        {
                            Target = map.Own(call.Target),
                            Method = call.Method,
                            Argument = call.Argument,
                        }
                    );
                }
                break;
            case (IList a, IList b):
                b.Clear();
                // With object as declared type, the copy is chosen by the runtime type of the
                // list. Its items are therefore copied already when they are added here.
                foreach (object item in (IList)Copier<object>.Copy(a, map))
                    b.Add(item);
                break;
            case (not null, not null):
                ClonePlan.Of(from.GetType()).Copy(from, to, map);
                break;
        }
    }

    private static bool Find(Type type)
    {
        if (type.IsPrimitive || type.IsEnum || type == typeof(string) || type.IsPointer)
            return true;
        // A shared delegate keeps its target, so on the clone it still calls the same object as on
        // the original.
        if (typeof(Asset).IsAssignableFrom(type) || typeof(Delegate).IsAssignableFrom(type))
            return true;
        if (type == typeof(Curve) || type == typeof(Gradient))
            return true;
        // Any other class, interface or array may be changed through one of its holders, so it
        // does not count as shared.
        if (!type.IsValueType)
            return false;
        const BindingFlags all = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;
        // A struct of two floats is shared, one with an int[] field is not, and one without fields
        // is. The comparison with the type itself stops endless recursion.
        return type.GetFields(all).All(f => f.FieldType == type || IsShared(f.FieldType));
    }

    private static class Copier<T>
    {
        /// <summary>
        /// A static field of a generic class is set once for each T, so the reflection in Choose
        /// and Make is not paid for each value.
        /// </summary>
        public static readonly Func<T, CloneMap, T> Copy = Choose();

        private static Func<T, CloneMap, T> Choose()
        {
            Type type = typeof(T);
            if (IsShared(type))
                return (value, _) => value;
            if (typeof(EngineObject).IsAssignableFrom(type))
                return Make(nameof(Reference), type);
            // An array of higher rank goes on to Data, which finds no parameterless constructor
            // and returns the same array.
            if (type.IsArray && type.GetArrayRank() == 1)
                return Make(nameof(Array), type.GetElementType()!);
            if (type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>))
                return Make(nameof(List), type.GenericTypeArguments);
            if (type.IsGenericType && type.GetGenericTypeDefinition() == typeof(Dictionary<,>))
                return Make(nameof(Map), type.GenericTypeArguments);
            return type.IsValueType ? Make(nameof(Struct), type) : Make(nameof(Data), type);
        }

        /// <summary>
        /// Finds the helper by name alone, so the helpers must stay private and static and must not
        /// be overloaded. The arguments must close the helper to exactly T in and T out: for
        /// int[][] the argument is int[].
        /// </summary>
        private static Func<T, CloneMap, T> Make(string method, params Type[] arguments) =>
            typeof(ValueCloner)
                .GetMethod(method, BindingFlags.NonPublic | BindingFlags.Static)!
                .MakeGenericMethod(arguments)
                .CreateDelegate<Func<T, CloneMap, T>>();
    }

    private static T? Reference<T>(T? value, CloneMap map)
        where T : class => map.Own(value);

    private static T[]? Array<T>(T[]? from, CloneMap map)
    {
        if (from == null || from.Length == 0)
            return from;
        // A shallow copy that keeps the runtime element type. It is enough if the elements are
        // shared; otherwise each one is replaced below.
        T[] to = (T[])from.Clone();
        if (!IsShared(typeof(T)))
        {
            for (int i = 0; i < to.Length; i++)
                to[i] = Copier<T>.Copy(to[i], map);
        }
        return to;
    }

    private static List<T>? List<T>(List<T>? from, CloneMap map)
    {
        if (from == null)
            return null;
        List<T> to = new(from);
        if (!IsShared(typeof(T)))
        {
            for (int i = 0; i < to.Count; i++)
                to[i] = Copier<T>.Copy(to[i], map);
        }
        return to;
    }

    private static Dictionary<TKey, TValue>? Map<TKey, TValue>(Dictionary<TKey, TValue>? from, CloneMap map)
        where TKey : notnull
    {
        if (from == null)
            return null;
        // Keeps the comparer, so that lookups in the copy treat keys as equal just as before. Keys
        // are copied as well, because they can refer to objects of the tree.
        Dictionary<TKey, TValue> to = new(from.Count, from.Comparer);
        foreach ((TKey key, TValue value) in from)
            to[Copier<TKey>.Copy(key, map)] = Copier<TValue>.Copy(value, map);
        return to;
    }

    private static T Struct<T>(T value, CloneMap map)
        where T : struct
    {
        // Boxed once, so that each Set changes this same copy. Members that are skipped below keep
        // the value that boxing copied.
        object to = value;
        foreach (AuthoredMember member in AuthoredType.Of(typeof(T)).Members)
        {
            if (member.CanSet && !IsShared(member.Type))
                member.Set(to, Any(member.Get(value), map));
        }
        return (T)to;
    }

    /// <summary>Plain data, or the value of an interface member.</summary>
    private static T? Data<T>(T? value, CloneMap map)
        where T : class
    {
        if (value is null or EngineObject)
            return map.Own(value);
        Type type = value.GetType();
        // The check against T ends the recursion: Any comes back here with T equal to the runtime
        // type if no other helper fits.
        if (type != typeof(T) && type.IsGenericType | type.IsArray | type.IsValueType)
            return (T?)Any(value, map);
        if (IsShared(type) || !HasPlainConstructor(type))
            return value;
        // Needs a constructor that accepts the collection itself, as HashSet<T> has;
        // CreateInstance throws if there is none.
        if (value is IEnumerable)
            return (T)Activator.CreateInstance(type, value)!;
        ClonePlan plan = ClonePlan.Of(type);
        object copy = plan.New();
        plan.Copy(value, copy, map);
        return (T)copy;
    }

    private static readonly ConcurrentDictionary<Type, Func<object, CloneMap, object?>> Boxed = [];

    /// <summary>
    /// Closes Box over the runtime type and keeps the delegate in Boxed, so a boxed value takes the
    /// same path as one whose type was declared.
    /// </summary>
    private static object? Any(object? value, CloneMap map) =>
        value == null
            ? null
            : Boxed.GetOrAdd(value.GetType(), type =>
                typeof(ValueCloner)
                    .GetMethod(nameof(Box), BindingFlags.NonPublic | BindingFlags.Static)!
                    .MakeGenericMethod(type)
                    .CreateDelegate<Func<object, CloneMap, object?>>()
            )(value, map);

    private static object? Box<T>(object value, CloneMap map) => Copier<T>.Copy((T)value, map);

    private static bool HasPlainConstructor(Type type) =>
        type.GetConstructor(
            BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic,
            Type.EmptyTypes
        ) != null;
}
