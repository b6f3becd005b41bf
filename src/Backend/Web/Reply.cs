using System.Collections;
using System.Collections.Concurrent;
using System.Reflection;
using Engine;
using GameMessages;

namespace Backend;

/// <summary>Answers that no screen stumbles over: nothing in them is null.</summary>
static class Reply
{
    static readonly ConcurrentDictionary<Type, FieldInfo[]> s_References = new();

    /// <summary>The type of the record that answers a request; null for a type that is no request.</summary>
    public static Type? TypeFor(Type request)
    {
        for (Type? type = request; type != null; type = type.BaseType)
            if (type.IsGenericType && type.GetGenericTypeDefinition() == typeof(HttpRequestBase<>)) return type.GetGenericArguments()[0];
        return null;
    }

    /// <summary>
    /// Makes missing texts and lists empty, and missing records new ones. The servers' own classes have initial values: what is null there
    /// is meant to be.
    /// </summary>
    public static T Complete<T>(T record) where T : notnull
    {
        Complete(record, []);
        return record;
    }

    static void Complete(object value, Stack<Type> path)
    {
        if (value is string) return;
        if (value is IDictionary map) CompleteAll(map.Values, path);
        else if (value is IEnumerable list) CompleteAll(list, path);
        else CompleteFields(value, path);
    }

    /// <summary>A list keeps its gaps, which may belong to players who are gone.</summary>
    static void CompleteAll(IEnumerable list, Stack<Type> path)
    {
        foreach (object? one in list)
        {
            // Then so are the others.
            if (one is ValueType) return;
            if (one != null) Complete(one, path);
        }
    }

    static void CompleteFields(object record, Stack<Type> path)
    {
        Type type = record.GetType();
        path.Push(type);
        foreach (FieldInfo field in s_References.GetOrAdd(type,
            static key => [.. MemberMap.Of(key).Fields.Where(static field => !field.FieldType.IsValueType)]))
        {
            object? value = field.GetValue(record);
            // A record that holds one of its own kind would never end.
            if (value == null && field.DeclaringType!.Assembly != typeof(Reply).Assembly && !path.Contains(field.FieldType))
                field.SetValue(record, value = Empty(field.FieldType));
            if (value != null) Complete(value, path);
        }
        path.Pop();
    }

    static object Empty(Type type) =>
        type == typeof(string) ? "" : type.IsArray ? Array.CreateInstance(type.GetElementType()!, 0) : Activator.CreateInstance(type)!;
}
