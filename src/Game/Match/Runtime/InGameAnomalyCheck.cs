namespace Game;

/// <summary>Notices when the own snake does not appear. Nobody looks yet; the times are kept for it, in milliseconds.</summary>
[Unbuilt]
public class InGameAnomalyCheck : Component
{
    public static long m_PlayerControllerInitMS, m_PlayerInitMS, m_OtherPlayerInitMS, m_PlayerBaseInfoRecvMS, m_PlayerBaseInfoSetMS,
        m_OtherPlayerBaseInfoRecvMS, m_LatestConnectServerMS, m_IsLatestUDPLoginSucc;

    public static long GetCurrentMS() => MathUtility.NowInMillisecond;
}
