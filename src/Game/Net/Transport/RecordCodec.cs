/*
 * Builds, per record type, a compiled packer and a compiled reader out of expression trees, and
 * caches the pair for Of. WriteFields and WriteValue make the first, ReadRecord and ReadValue the
 * second, each recursing into nested records and array elements. Both sides walk MemberMap's
 * fields in the same order and the body bears no field names, so a change to one side needs its
 * counterpart in the other. The FieldInfo travels down the recursion, which is how an attribute on
 * a field also governs its array's elements and its vector's halves.
 */
using System.Collections.Concurrent;
using System.Linq.Expressions;
using System.Reflection;
using System.Runtime.InteropServices;
using static System.Linq.Expressions.Expression;

namespace LightNet;

/// <summary>
/// The serializer of one type of record: packs and reads it with code that is made from its fields on first use. Match records come many
/// times a second, and asking each field what it is would cost more than all else that is done with them.
/// </summary>
sealed class RecordCodec
{
    /// <summary>
    /// Threads that meet a new type together may each build a codec; GetOrAdd keeps one and hands
    /// that to all.
    /// </summary>
    static readonly ConcurrentDictionary<Type, RecordCodec> s_Codecs = new();

    /// <summary>
    /// The object must be of the codec's own type, or the cast at the start of the compiled code
    /// throws.
    /// </summary>
    public readonly Action<object, BodyWriter> Write;
    public readonly Func<BodyReader, object> Read;

    RecordCodec(Type type)
    {
        ParameterExpression record = Parameter(typeof(object)), writer = Parameter(typeof(BodyWriter)), reader = Parameter(typeof(BodyReader));
        Write = Lambda<Action<object, BodyWriter>>(
            Keep(Convert(record, type), typed => WriteFields(typed, writer)), record, writer).Compile();
        Read = Lambda<Func<BodyReader, object>>(Convert(ReadRecord(type, reader), typeof(object)), reader).Compile();
    }

    public static RecordCodec Of(Type type) => s_Codecs.GetOrAdd(type, static key => new RecordCodec(key));

    /// <summary>
    /// Nested fields are expanded in place while the tree is built, so a record type that contains
    /// itself would recurse without end. Empty() gives a type without fields a body.
    /// </summary>
    static Expression WriteFields(Expression record, Expression writer) => Block(typeof(void),
        [Empty(), .. MemberMap.Of(record.Type).Fields.Select(field => WriteValue(Field(record, field), field, writer))]);

    static Expression WriteValue(Expression value, FieldInfo field, Expression writer)
    {
        Type type = value.Type;
        if (type.IsEnum) return WriteValue(Convert(value, type.GetEnumUnderlyingType()), field, writer);
        // Must come before the primitive case, which would take the float too and write it
        // unpacked.
        if (type == typeof(float) && Packed(field) is { } packed)
            return Call(writer, "Write", [packed.Stored], Packing("Pack", value, packed));
        if (type == typeof(Vector2))
            return Keep(value, both => Block(WriteValue(Field(both, "X"), field, writer), WriteValue(Field(both, "Y"), field, writer)));
        if (type.IsPrimitive) return Call(writer, "Write", [type], value);
        if (type.IsValueType) return Keep(value, record => WriteFields(record, writer));

        // A receiver knows no missing text, array or record.
        string fault = $"{field.DeclaringType!.Name}.{field.Name} is not filled";
        // Throw is given the value's type so that Coalesce accepts it. It runs only when a null is
        // packed, after the fields before it have been written.
        Expression missing = Throw(New(typeof(InvalidOperationException).GetConstructor([typeof(string)])!, Constant(fault)), type);
        return Keep(Coalesce(value, missing), filled =>
            type.IsArray ? Block(
                Call(writer, "WriteCount", null, ArrayLength(filled), Constant(CountsInByte(field))),
                Each(filled, index => WriteValue(ArrayIndex(filled, index), field, writer)))
            : type != typeof(string) ? WriteFields(filled, writer)
            : FixedSize(field) is { } size ? Call(writer, "WriteFixed", null, filled, Constant(size))
            : Call(writer, "Write", null, filled));
    }

    /// <summary>
    /// Fields are assigned on the variable that Keep makes, so a struct is filled in place and not
    /// as a copy.
    /// </summary>
    static Expression ReadRecord(Type type, Expression reader) => Keep(New(type), record =>
    {
        List<Expression> steps = [];
        FieldInfo[] fields = MemberMap.Of(type).Fields;
        for (int i = 0; i < fields.Length;)
        {
            // Numbers that stand together are claimed at once, so that reading one need not wait for the one before.
            FieldInfo[] numbers = [.. fields.Skip(i).TakeWhile(field => NumberSize(field.FieldType, field) > 0)];
            // An int, a short and a float packed into a short claim 4 + 2 + 2 = 8 bytes and are
            // read at offsets 0, 4 and 6.
            if (numbers.Length > 0) steps.Add(Keep(Call(reader, "Claim", null, Constant(numbers.Sum(field => NumberSize(field.FieldType, field)))), at =>
            {
                // Grows while Block walks the Select, so that sequence must be walked once and in
                // order.
                int offset = 0;
                return Block(numbers.Select(field =>
                {
                    Expression number = ReadNumber(field.FieldType, field, reader, Add(at, Constant(offset)));
                    offset += NumberSize(field.FieldType, field);
                    return Assign(Field(record, field), number);
                }));
            }));
            else steps.Add(Assign(Field(record, fields[i]), ReadValue(fields[i].FieldType, fields[i], reader)));
            // A run of numbers is skipped whole; without one, a single field was handled.
            i += Math.Max(numbers.Length, 1);
        }
        return Block([.. steps, record]);
    });

    static Expression ReadValue(Type type, FieldInfo field, Expression reader)
    {
        if (NumberSize(type, field) is > 0 and int size)
            return Keep(Call(reader, "Claim", null, Constant(size)), at => ReadNumber(type, field, reader, at));
        if (type == typeof(string))
            return FixedSize(field) is { } length ? Call(reader, "ReadFixedString", null, Constant(length)) : Call(reader, "ReadString", null);
        if (!type.IsArray) return ReadRecord(type, reader);
        Type element = type.GetElementType()!;
        Expression made = Call(reader, "ReadArray", [element], Constant(CountsInByte(field)), Constant(LeastSize(element, field)));
        // Elements of fixed size are claimed together: three shorts claim 6 bytes and lie at 0, 2
        // and 4. Others are read one after another, since each one's length is known only once it
        // is read. The array stands last as the block's value.
        return Keep(made, array => Block(NumberSize(element, field) is > 0 and int each
            ? Keep(Call(reader, "Claim", null, Multiply(ArrayLength(array), Constant(each))), at => Each(array, index =>
                Assign(ArrayAccess(array, index), ReadNumber(element, field, reader, Add(at, Multiply(index, Constant(each)))))))
            : Each(array, index => Assign(ArrayAccess(array, index), ReadValue(element, field, reader))), array));
    }

    static Expression ReadNumber(Type type, FieldInfo field, Expression reader, Expression at)
    {
        if (type.IsEnum) return Convert(ReadNumber(type.GetEnumUnderlyingType(), field, reader, at), type);
        // Y follows X by the stored width, so 2 bytes on when the field packs into a short.
        if (type == typeof(Vector2))
            return New(type.GetConstructor([typeof(float), typeof(float)])!, ReadNumber(typeof(float), field, reader, at),
                ReadNumber(typeof(float), field, reader, Add(at, Constant(NumberSize(typeof(float), field)))));
        return type == typeof(float) && Packed(field) is { } packed
            ? Packing("UnPack", Call(reader, "Read", [packed.Stored], at), packed)
            : type == typeof(bool) ? Call(reader, "ReadBoolean", null, at) : Call(reader, "Read", [type], at);
    }

    /// <summary>The bytes of a number, an enumeration or a vector; 0 for what has no fixed size.</summary>
    static int NumberSize(Type type, FieldInfo field)
    {
        // These widths must match what WriteValue emits for the same type and field, or all that
        // follows in the body is read from the wrong place.
        if (type.IsEnum) return NumberSize(type.GetEnumUnderlyingType(), field);
        if (type == typeof(Vector2)) return 2 * NumberSize(typeof(float), field);
        if (type == typeof(float) && Packed(field) is { } packed) return packed.Size;
        // Marshal.SizeOf would say 4 for a bool.
        if (type == typeof(bool)) return 1;
        return type.IsPrimitive ? Marshal.SizeOf(type) : 0;
    }

    /// <summary>The fewest bytes that a value can take, so that a short body cannot ask for a long array.</summary>
    static int LeastSize(Type type, FieldInfo field)
    {
        // An empty array is still its count.
        if (type.IsArray) return CountsInByte(field) ? 1 : 2;
        if (type == typeof(string)) return FixedSize(field) ?? 1;
        if (NumberSize(type, field) is > 0 and int size) return size;
        // A record of an int, a plain string and an array with a two-byte count needs at least 4 +
        // 1 + 2 = 7 bytes.
        return MemberMap.Of(type).Fields.Sum(inner => LeastSize(inner.FieldType, inner));
    }

    /// <summary>
    /// Finds Pack and UnPack by name, so renaming them fails only when a codec is built. With a
    /// range of 100 and 25600 steps, 50 is stored as 12800 and comes back as 50.
    /// </summary>
    static Expression Packing(string way, Expression value, PackFloatAttribute packed) =>
        Call(typeof(PackFloatAttribute), way, [packed.Stored], value, Constant(packed.maxRange), Constant(packed.Steps));

    static PackFloatAttribute? Packed(FieldInfo field) => field.GetCustomAttribute<PackFloatAttribute>();
    static int? FixedSize(FieldInfo field) => field.GetCustomAttribute<FixedSizeStringAttribute>()?.size;
    static bool CountsInByte(FieldInfo field) => field.IsDefined(typeof(ArrayCountUseByteAttribute));

    /// <summary>
    /// Evaluates the value once and lets the code use it repeatedly. Put in directly, a Claim would
    /// run again at each mention.
    /// </summary>
    static Expression Keep(Expression value, Func<ParameterExpression, Expression> use)
    {
        ParameterExpression kept = Variable(value.Type);
        return Block([kept], Assign(kept, value), use(kept));
    }

    /// <summary>
    /// The array expression is evaluated anew on each round for its length, so callers pass a
    /// variable. The test comes first, so an empty array runs no body.
    /// </summary>
    static Expression Each(Expression array, Func<Expression, Expression> body)
    {
        ParameterExpression index = Variable(typeof(int));
        LabelTarget end = Label();
        return Block([index], Assign(index, Constant(0)), Loop(
            IfThenElse(LessThan(index, ArrayLength(array)), Block(body(index), PreIncrementAssign(index)), Break(end)), end));
    }
}
