using System.Reflection;

namespace LightNet;

/// <summary>Hands each record that arrives to the method of every listener that takes it.</summary>
public abstract class LightDispatcher<T> : Component where T : LightNetBehaviour
{
    static readonly Dictionary<Type, Action<T, object>> m_MessageType2Callback = typeof(T)
        .GetMethods(BindingFlags.Public | BindingFlags.Instance | BindingFlags.DeclaredOnly)
        .Where(method => method.GetParameters() is [var record] && record.ParameterType.IsSubclassOf(typeof(CmdOrRpc)))
        .ToDictionary(method => method.GetParameters()[0].ParameterType, Handler);

    readonly List<T> m_Listeners = [];
    bool m_Telling;

    /// <summary>Frames that held no record, and records that no listener takes.</summary>
    public int UnkownMsgFromServerCount { get; protected set; }
    public int UnkownMsgCount { get; protected set; }

    public void AddListener(T listener)
    {
        ForgetTheGone();
        m_Listeners.Add(listener);
    }

    public void RemoveListener(T listener) => m_Listeners.Remove(listener);

    protected virtual void OnConnected() => Tell(static listener => listener.OnConnected());
    protected void OnDisconnected() => Tell(static listener => listener.OnDisconnected());
    public void OnSystemError(int code) => Tell(listener => listener.OnSystemError(code));

    /// <summary>Decodes a frame on the thread that received it. Tells whether the record waits as a new one.</summary>
    protected static bool OnDecodePacket(BinaryPacket packet, List<object?> msgList) =>
        AddMessageList(LightMessageDecoder.UnPackMessage(packet), msgList);

    static bool AddMessageList(object? message, List<object?> msgList)
    {
        lock (msgList)
        {
            int older = message != null && LightMessageRegister.IsDiscardable(message.GetType()) ? PlaceOf(message.GetType(), msgList) : -1;
            if (older < 0) msgList.Add(message);
            else msgList[older] = message;
            return message != null && older < 0;
        }
    }

    static int PlaceOf(Type record, List<object?> waiting) => waiting.FindIndex(message => message?.GetType() == record);

    /// <summary>Hands a record to the listeners. One that a listener adds meanwhile hears it too.</summary>
    protected virtual void OnReceiveMessage(object? message)
    {
        if (message == null) UnkownMsgFromServerCount++;
        else if (!m_MessageType2Callback.TryGetValue(message.GetType(), out var handler)) UnkownMsgCount++;
        else Each(handler, message);
    }

    protected void Tell(Action<T> news) => Each(static (listener, news) => ((Action<T>)news)(listener), news);

    void Each(Action<T, object> call, object message)
    {
        ForgetTheGone();
        bool within = m_Telling;
        m_Telling = true;
        for (int i = 0; i < m_Listeners.Count; i++)
        {
            T listener = m_Listeners[i];
            try
            {
                if (listener.Alive()) call(listener, message);
            }
            catch (Exception error) { Log.Exception(error, $"{listener.GetType().Name}, {message.GetType().Name}"); }
        }
        m_Telling = within;
    }

    /// <summary>Not while the list is being walked, or the next one would be left out.</summary>
    void ForgetTheGone()
    {
        if (!m_Telling) m_Listeners.RemoveAll(static listener => !listener.Alive());
    }

    static Action<T, object> Handler(MethodInfo method) => typeof(LightDispatcher<T>)
        .GetMethod(nameof(Typed), BindingFlags.NonPublic | BindingFlags.Static)!
        .MakeGenericMethod(method.GetParameters()[0].ParameterType)
        .CreateDelegate<Func<MethodInfo, Action<T, object>>>()(method);

    static Action<T, object> Typed<TRecord>(MethodInfo method) where TRecord : class
    {
        var call = method.CreateDelegate<Action<T, TRecord>>();
        return (listener, message) => call(listener, (TRecord)message);
    }
}
