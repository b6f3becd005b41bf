/*
 * Builds records of any given type with extreme values by reflection, for feeding to code that has
 * to withstand them. Make draws one extreme number and one length for the whole record, and Value
 * fills fields and array elements recursively, with Convert fitting the number to smaller types.
 * The same seed and the same order of calls give the same records.
 */
using System.Numerics;
using System.Reflection;
using Game;

namespace Tests;

/// <summary>Records that no honest program sends: every number is huge, negative or nothing, and a few are as they should be, so that they get far.</summary>
sealed class HostileRecords(int seed)
{
    static readonly int[] s_Numbers = [int.MaxValue, int.MinValue, -1, 1_000_000];

    readonly Random m_Chance = new(seed);

    /// <summary>
    /// The length is 0, 10, 20 or 30.
    /// </summary>
    public object Make(Type type) => Value(type, s_Numbers[m_Chance.Next(s_Numbers.Length)], m_Chance.Next(4) * 10);

    object Value(Type type, int number, int many)
    {
        // Drawn anew for each value, so about one in three is sound and a record mixes both kinds.
        bool isSound = m_Chance.Next(3) == 0;
        // The order of these checks matters: string would otherwise be built as a record, and bool
        // and uint would fall to the general case for primitives.
        if (type == typeof(string)) return isSound ? "" : new string('9', many);
        if (type == typeof(bool)) return isSound;
        if (type == typeof(Vector2)) return new Vector2(number, isSound ? 1 : -number);
        if (type == typeof(uint)) return isSound ? LocalDataCenter.MyRoleID : unchecked((uint)number);
        if (type.IsEnum) return Enum.ToObject(type, m_Chance.Next(20));
        if (type.IsPrimitive) return Convert(type, isSound ? m_Chance.Next(20) : number);
        if (!type.IsArray)
        {
            // Needs a type with a parameterless constructor, and one that doesn't contain itself,
            // or the recursion would not end.
            object record = Activator.CreateInstance(type)!;
            foreach (FieldInfo field in type.GetFields(BindingFlags.Public | BindingFlags.Instance))
                if (!field.IsInitOnly) field.SetValue(record, Value(field.FieldType, number, many));
            return record;
        }
        Array array = Array.CreateInstance(type.GetElementType()!, many);
        // Arrays inside the elements get at most 3 entries. With 30 at each level, three levels
        // would already make 27,000 values.
        for (int i = 0; i < many; i++) array.SetValue(Value(type.GetElementType()!, number, Math.Min(many, 3)), i);
        return array;
    }

    public static object Convert(Type type, int number)
    {
        if (type == typeof(float)) return (float)number;
        if (type == typeof(double)) return (double)number;
        object? Limit(string name) => type.GetField(name)?.GetValue(null);
        // The number is clamped to the type's own range, as ChangeType throws on overflow: for a
        // byte, 1,000,000 becomes 255 and -1 becomes 0.
        decimal most = System.Convert.ToDecimal(Limit("MaxValue")), least = System.Convert.ToDecimal(Limit("MinValue"));
        return System.Convert.ChangeType(Math.Clamp(number, least, most), type);
    }
}
