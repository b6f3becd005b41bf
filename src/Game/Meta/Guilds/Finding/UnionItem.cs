using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>A guild in a list, with the ways to look at it and to join it.</summary>
public class UnionItem : Component
{
    public Image m_UnionIcon, m_UnionGradeIcon;
    public Text m_UnionName, m_MemberNum, m_UnionNotice;
    public SceneObject m_NeedReview, m_DetailButton, m_MemberList;
    public HeadItem m_ShowItemTemp;

    /// <summary>To join, or asked already.</summary>
    public UIStateItem m_JoinUnionBtn;

    UnionRecommendInfo m_Info = new();

    /// <summary>Asks to join and says what came of it. The callback hears whether the player is a member now.</summary>
    public static void Join(int unionID, string name, Action<bool> then) => SendJoinUnion(unionID, () => RefreshPlayerInfo(() =>
    {
        UILobby.Current?.ShowTips(LocalDataCenter.InUnion
            ? StringUtility.Format(Localization.TipsPassJoinUnion, StringUtility.AsText(name)) : Localization.TipsHadSubmitUnion);
        then(LocalDataCenter.InUnion);
    }));

    public void SetInfo(UnionRecommendInfo info, bool canShowDetailButton)
    {
        m_Info = info;
        UnionPublicInfo guild = info.unionInfo;
        (m_UnionIcon.Sprite, m_UnionGradeIcon.Sprite) = (GuildSigns.Crest(guild.icon), GuildSigns.GradeIcon(guild.grade));
        (m_UnionName.Value, m_MemberNum.Value, m_UnionNotice.Value) = (guild.name, GuildSigns.Size(guild), guild.notice);
        m_NeedReview.SetActive(guild.needReview != 0);
        GuildSigns.ShowFaces(m_MemberList, m_ShowItemTemp, guild);
        m_JoinUnionBtn.Owner.SetActive(!LocalDataCenter.InUnion);
        m_JoinUnionBtn.State = info.hadSubmit;
        m_DetailButton.SetActive(canShowDetailButton && PlayerSpaceButton.CanOpenSpace);
    }

    public void OnClickJoin()
    {
        UnionRecommendInfo asked = m_Info;
        Join(asked.unionInfo.id, asked.unionInfo.name, isMember =>
        {
            asked.hadSubmit = 1;
            m_JoinUnionBtn.State = m_Info.hadSubmit;
            if (!isMember || !PlayerSpaceButton.CanOpenSpace) return;
            UILobby.Current?.GoHome(true);
            UnionUI.Open(0, 0);
        });
    }

    public void OnClickHadSubmit() => UILobby.Current?.ShowTips(Localization.TipsHadSubmitUnion);
    public void OnClickDetail() => UnionUI.Open(m_Info.unionInfo.id, m_Info.hadSubmit);
}
