using System.Collections;
using LightNet;

namespace Game;

/// <summary>One exchange with a server, given up after a while. It goes through the chat connection where that is allowed.</summary>
public class WWWTimeOut
{
    readonly WebRequest? m_wwwOrg;
    readonly WWWTcp? m_wwwTcp;
    readonly bool m_isTcpHttpSupportedMsg;

    public WWWTimeOut(Component owner, string url) => m_wwwOrg = WebRequest.Get(url).Start(owner);

    /// <summary>Sends a record to the server that answers its kind.</summary>
    /// <param name="once">Tells a retry from another request of the same words. None for what is never retried.</param>
    public WWWTimeOut(Component owner, object msg, string? once = null)
    {
        ushort msgID = 0;
        string? text = WWWTcp.isValid ? LightMessageEncoder.PackMessageWWWTcpString(msg, out msgID) : null;
        if (text != null && WWWTcp.isMsgIDValid(msgID)) m_wwwTcp = new WWWTcp(msgID, text, Address(msgID));
        else
        {
            var form = LightMessageEncoder.PackMessageWWWForm(msg, out msgID);
            if (once != null) form["once"] = once;
            m_wwwOrg = WebRequest.Post(Address(msgID), form).Start(owner);
        }
        m_isTcpHttpSupportedMsg = WWWTcp.isMsgIDValid(msgID);
    }

    static string Address(ushort msgID) => GameMessageRoute.Inst?.GetURL(msgID) ?? "";

    public bool isTimeOut { get; private set; }
    public bool isUsingTcpHttp => m_wwwTcp != null;
    public string text => m_wwwTcp != null ? m_wwwTcp.text ?? "" : m_wwwOrg!.Text;

    /// <summary>Null when the answer came.</summary>
    public string? error => isTimeOut ? Localization.ErrorNetwork : m_wwwOrg?.Error;

    /// <summary>Seconds until the answer came; the second is 0 for a message that may not go through the chat connection.</summary>
    public float requestTime { get; private set; }
    public float tcpHttpSupportedMsgRequestTime => m_isTcpHttpSupportedMsg ? requestTime : 0;

    public IEnumerator Wait(float timeout)
    {
        if (isUsingTcpHttp) timeout = LocalPlayerDatabase.Settings?.tcpHttpTimeout ?? timeout;
        double begun = Clock.RealTime;
        while (!(m_wwwTcp?.isDone ?? m_wwwOrg!.Done))
        {
            if (Clock.RealTime - begun > timeout)
            {
                isTimeOut = true;
                m_wwwTcp?.OnTimeout();
                m_wwwOrg?.Abort();
                yield break;
            }
            yield return null;
        }
        requestTime = (float)(Clock.RealTime - begun);
    }
}
