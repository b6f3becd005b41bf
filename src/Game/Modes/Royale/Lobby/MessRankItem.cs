using GameMessages;

namespace Game;

/// <summary>One of the best of the battle royale: a head under the crown of its place.</summary>
public class MessRankItem : Component
{
    public RemoteTexture? m_Icon;
    public UIStateItem? m_RankNum;
    public ShowVipInfo? m_VipInfo;

    public void SetInfo(RankMsgInfo info)
    {
        m_Icon?.SetTexture(info.headInfo.icon, null);
        m_VipInfo?.SetHeadInfo(info.headInfo);
        m_RankNum?.State = info.rank - 1;
    }
}
