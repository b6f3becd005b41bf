using System.Text;
using Game;

namespace LightNet;

/// <summary>Turns records into frame bodies and into the texts and forms of web requests.</summary>
public static class LightMessageEncoder
{
    [ThreadStatic] static BodyWriter? s_Writer;

    /// <summary>
    /// The body of a record, in an array that this thread's next call uses again. Empty for a record without an id; throws
    /// when a text, an array or a nested record is missing.
    /// </summary>
    public static BinaryPacket PackMessage(object msg)
    {
        if (!LightMessageRegister.Find(msg.GetType(), out ushort id, out ushort protocal)) return new BinaryPacket(0, [], 0);
        if (protocal != (ushort)ProtocalKind.Json) return new BinaryPacket(protocal, PackBinary(msg, out int length), length);
        byte[] text = Encoding.UTF8.GetBytes(PackJsonMessageID(id, msg));
        return new BinaryPacket(protocal, text, text.Length);
    }

    public static byte[] PackBinary(object obj, out int length)
    {
        BodyWriter writer = s_Writer ??= new BodyWriter();
        writer.Length = 0;
        RecordCodec.Of(obj.GetType()).Write(obj, writer);
        length = writer.Length;
        return writer.Data;
    }

    public static string PackJsonMessageID(ushort msgID, object msg) => $$"""{"msg_id":{{msgID}},"msg":{{Json.Write(msg)}}}""";

    /// <summary>The JSON text of a web request's record; null for a record that has no id or no JSON body.</summary>
    public static string? PackMessageWWWTcpString(object msg, out ushort msgID)
    {
        if (!LightMessageRegister.Find(msg.GetType(), out msgID, out ushort protocal)) return null;
        if (protocal == (ushort)ProtocalKind.Json) return Json.Write(msg);
        Debugger.Log($"Binary WWWForm Content is not supported:{msg.GetType().Name}");
        return null;
    }

    /// <summary>The fields that a web request posts; none for a record without an id.</summary>
    public static Dictionary<string, string> PackMessageWWWForm(object msg, out ushort msgID)
    {
        Dictionary<string, string> form = [];
        string? text = PackMessageWWWTcpString(msg, out msgID);
        if (msgID != 0) form["msg_id"] = msgID.ToString();
        if (text != null) form["msg"] = text;
        return form;
    }
}
