/*
 * Decodes frame bodies in one of two ways, chosen by the packet's protocol id. Under the JSON id
 * the body is text that carries its own message id; any other id is itself the message id, and the
 * codec of the type registered for it reads the bytes. Binary reads go through one reader per
 * thread, set anew for each record. What cannot be decoded is logged and comes back as null.
 */
using System.Text;
using System.Text.Json;
using Game;

namespace LightNet;

/// <summary>Turns frame bodies back into records. Whatever a peer sends, the worst answer is null and a word in the log.</summary>
public static class LightMessageDecoder
{
    const int c_LoggedLength = 1000;

    [ThreadStatic] static BodyReader? s_Reader;

    public static object? UnPackMessage(BinaryPacket packet) => packet.protocalID == (ushort)ProtocalKind.Json
        ? UnPackJson(Encoding.UTF8.GetString(packet.data, 0, packet.Length))
        : UnPackBinary(packet.protocalID, packet.data, packet.Length);

    public static object? UnPackJson(string json)
    {
        try
        {
            using JsonDocument document = JsonDocument.Parse(json);
            // Takes the id as a number or as a quoted one, 12 or "12"; a missing id, or one above
            // 65535 such as 70000, throws and ends in the catch below.
            ushort id = ushort.Parse(document.RootElement.GetProperty("msg_id").ToString());
            if (LightMessageRegister.TypeOf(id) is { } type)
            {
                object? record = Json.Read(document.RootElement.GetProperty("msg"), type);
                if (record == null) Debugger.LogWarning($"Message deserialize failed:{id}");
                return record;
            }
            Debugger.LogWarning($"Message is not registed:{id}");
        }
        catch (Exception error)
        {
            Debugger.LogWarning($"Invalid message from server:{json[..Math.Min(json.Length, c_LoggedLength)]}\n{error.Message}");
        }
        return null;
    }

    /// <summary>
    /// The length counts, not the array's size: a client decodes every frame from one cached array,
    /// where bytes of longer, earlier frames may follow the body.
    /// </summary>
    public static object? UnPackBinary(ushort msgID, byte[] data, int length)
    {
        if (LightMessageRegister.TypeOf(msgID) is { } type && LightMessageRegister.IsBinary(type))
            return Read(type, data, 0, length, out string? fault) ?? Refuse(msgID, fault);
        Debugger.LogWarning($"Message is not registed:{msgID}");
        return null;
    }

    /// <summary>Reads a record that starts somewhere in the data.</summary>
    public static T? Deserialize<T>(byte[] data, int offset) where T : class
    {
        object? record = Read(typeof(T), data, offset, data.Length, out _);
        if (record == null) Debugger.LogWarning($"Deserialize failed:{typeof(T).Name}");
        return (T?)record;
    }

    /// <summary>
    /// `end` is a position in the data, not a count from `start`. Bad data shows in the reader's
    /// fault after the read, so a record that was only partly filled is dropped here.
    /// </summary>
    static object? Read(Type type, byte[] data, int start, int end, out string? fault)
    {
        BodyReader reader = s_Reader ??= new BodyReader();
        reader.Begin(data, start, end);
        object record = RecordCodec.Of(type).Read(reader);
        fault = reader.Fault;
        return fault == null ? record : null;
    }

    static object? Refuse(ushort msgID, string? fault)
    {
        Debugger.LogWarning($"Invalid message from server:{msgID}\n{fault}");
        return null;
    }
}
