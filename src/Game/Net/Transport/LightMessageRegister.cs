using System.Collections.Concurrent;
using System.Reflection;
using Game;

namespace LightNet;

/// <summary>Which record belongs to which message id. Holds every record of the program from its first use on.</summary>
public static class LightMessageRegister
{
    static readonly ConcurrentDictionary<ushort, Type> MessageID2Type = new();
    static readonly ConcurrentDictionary<Type, Entry> s_Entries = new();

    readonly record struct Entry(ushort ID, ushort Protocal, bool Discardable);

    static LightMessageRegister()
    {
        foreach (Type type in typeof(LightMessageRegister).Assembly.GetTypes())
            if (type.Namespace == nameof(GameMessages) && GetMessageID(type) != 0) RegisterMessage(type);
        RegisterMessage(typeof(UdpPingBehaviour.Ping));
    }

    public static void RegisterMessage(Type type)
    {
        ushort id = GetMessageID(type);
        if (s_Entries.ContainsKey(type) || !MessageID2Type.TryAdd(id, type))
            Debugger.LogWarning($"Duplicate Message Registed:{type.Name} with ID={id}");
        else s_Entries[type] = new Entry(id, GetProtocal(type), ContainsAttribute<DiscardableAttribute>(type));
    }

    /// <summary>0 for a type that is no message.</summary>
    public static ushort GetMessageID(Type type) => type.GetCustomAttribute<MessageIDAttribute>(inherit: false)?.id ?? 0;

    /// <summary>What a frame with this record bears in front: its id, or the mark of a JSON body.</summary>
    public static ushort GetProtocal(Type type) =>
        type.GetCustomAttribute<ProtocalAttribute>(inherit: false)?.type == ProtocalKind.Binary
            ? GetMessageID(type) : (ushort)ProtocalKind.Json;

    public static bool ContainsAttribute<T>(Type type) where T : Attribute => type.IsDefined(typeof(T), inherit: false);

    public static Type? TypeOf(ushort messageID) => MessageID2Type.GetValueOrDefault(messageID);
    public static bool IsBinary(Type type) => s_Entries.TryGetValue(type, out Entry entry) && entry.Protocal == entry.ID;
    public static bool IsDiscardable(Type type) => s_Entries.TryGetValue(type, out Entry entry) && entry.Discardable;

    /// <summary>False, with a word in the log, for a record without an id.</summary>
    internal static bool Find(Type type, out ushort id, out ushort protocal)
    {
        bool found = s_Entries.TryGetValue(type, out Entry entry);
        if (!found) Debugger.LogWarning($"Message is not registed:{type.Name}");
        (id, protocal) = (entry.ID, entry.Protocal);
        return found;
    }
}
