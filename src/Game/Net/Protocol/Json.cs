using System.Reflection;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

namespace Game;

/// <summary>
/// The game's one way to write JSON: the public fields of a record by their exact names, enumerations as numbers.
/// Reading keeps a record's own values where the text has none, and ignores what the record lacks.
/// </summary>
public static class Json
{
    static readonly JsonSerializerOptions s_Options = new()
    {
        IncludeFields = true,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
        Converters = { new ByteArrayConverter(), new Vector2Converter() },
        TypeInfoResolver = new FieldsOnly(),
    };

    public static string Write(object? value) => JsonSerializer.Serialize(value, value?.GetType() ?? typeof(object), s_Options);

    /// <summary>Throws for a text that is not JSON or holds another kind of value.</summary>
    public static T? Read<T>(string text) => JsonSerializer.Deserialize<T>(text, s_Options);

    /// <summary>Null for a text that can't be read.</summary>
    public static T? TryRead<T>(string text) where T : class
    {
        try { return text == "" ? null : Read<T>(text); }
        catch (JsonException) { return null; }
    }

    public static object? Read(string text, Type type) => JsonSerializer.Deserialize(text, type, s_Options);
    public static object? Read(JsonElement element, Type type) => element.Deserialize(type, s_Options);

    /// <summary>
    /// Knows a record by its fields. The library's own way also makes machine code for each field of each
    /// record, which takes longer than reading a few hundred of them, and never goes away.
    /// </summary>
    sealed class FieldsOnly : IJsonTypeInfoResolver
    {
        readonly DefaultJsonTypeInfoResolver m_Others = new();

        public JsonTypeInfo? GetTypeInfo(Type type, JsonSerializerOptions options)
        {
            var info = JsonTypeInfo.CreateJsonTypeInfo(type, options);
            if (info.Kind != JsonTypeInfoKind.Object) return m_Others.GetTypeInfo(type, options);
            if (!type.IsAbstract) info.CreateObject = () => Activator.CreateInstance(type)!;
            MemberMap map = MemberMap.Of(type);
            foreach (FieldInfo field in map.Fields)
            {
                // One that a derived record hides.
                if (map.Field(field.Name) != field) continue;
                JsonPropertyInfo property = info.CreateJsonPropertyInfo(field.FieldType, field.Name);
                property.Get = field.GetValue;
                if (!field.IsInitOnly) property.Set = field.SetValue;
                info.Properties.Add(property);
            }
            return info;
        }
    }

    sealed class ByteArrayConverter : JsonConverter<byte[]>
    {
        public override byte[] Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) =>
            [.. JsonSerializer.Deserialize<int[]>(ref reader, options)!.Select(number => checked((byte)number))];

        public override void Write(Utf8JsonWriter writer, byte[] value, JsonSerializerOptions options)
        {
            writer.WriteStartArray();
            foreach (byte number in value) writer.WriteNumberValue(number);
            writer.WriteEndArray();
        }
    }

    sealed class Vector2Converter : JsonConverter<Vector2>
    {
        struct Plain { public float x, y; }

        public override Vector2 Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
        {
            Plain read = JsonSerializer.Deserialize<Plain>(ref reader, options);
            return new Vector2(read.x, read.y);
        }

        public override void Write(Utf8JsonWriter writer, Vector2 value, JsonSerializerOptions options) =>
            JsonSerializer.Serialize(writer, new Plain { x = value.X, y = value.Y }, options);
    }
}
