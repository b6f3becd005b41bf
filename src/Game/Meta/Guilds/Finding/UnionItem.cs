using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

public enum JoinOffer { Join, Asked }

/// <summary>A guild in a list, with the ways to look at it and to join it.</summary>
public class UnionItem : Component
{
    public Image m_UnionIcon, m_UnionGradeIcon;
    public Text m_UnionName, m_MemberNum, m_UnionNotice;
    public SceneObject m_NeedReview, m_DetailButton, m_MemberList;
    public HeadItem m_ShowItemTemp;

    /// <summary>Hears of each guild that the player has asked to join: it may stand in several lists.</summary>
    [PerLogin] public static IntCallback? OnAsked;

    public UIState<JoinOffer> m_JoinUnionBtn;

    UnionRecommendInfo m_Info = new();

    /// <summary>Asks to join and says what came of it. The callback hears whether the player is a member now.</summary>
    public static void Join(int unionID, string name, Action<bool> then) => SendJoinUnion(unionID, () => RefreshPlayerInfo(() =>
    {
        OnAsked?.Invoke(unionID);
        UILobby.Current?.ShowTips(LocalDataCenter.InUnion
            ? StringUtility.Format(Localization.TipsPassJoinUnion, StringUtility.AsText(name)) : Localization.TipsHadSubmitUnion);
        then(LocalDataCenter.InUnion);
    }));

    public void SetInfo(UnionRecommendInfo info, bool canShowDetailButton)
    {
        m_Info = info;
        UnionPublicInfo guild = info.unionInfo;
        m_UnionIcon.Sprite = GuildSigns.Crest(guild.icon);
        m_UnionGradeIcon.Sprite = GuildSigns.GradeIcon(guild.grade);
        m_UnionName.Value = guild.name;
        m_MemberNum.Value = GuildSigns.Size(guild);
        m_UnionNotice.Value = guild.notice.Replace('\n', ' ');
        m_NeedReview.SetActive(guild.needReview != 0);
        GuildSigns.ShowFaces(m_MemberList, m_ShowItemTemp, guild);
        m_DetailButton.SetActive(canShowDetailButton && JumpModuleManager.CanGoFromLobby);
        DrawOffer();
    }

    public void OnClickJoin() => Join(m_Info.unionInfo.id, m_Info.unionInfo.name, static isMember =>
    {
        if (!isMember || !JumpModuleManager.CanGoFromLobby) return;
        UILobby.Current?.GoHome(true);
        UnionUI.Open(0, 0);
    });

    public void OnClickHadSubmit() => UILobby.Current?.ShowTips(Localization.TipsHadSubmitUnion);
    public void OnClickDetail() => UnionUI.Open(m_Info.unionInfo.id, m_Info.hadSubmit);

    protected override void OnCreated()
    {
        UIScope always = new(this);
        always.Listen(ref OnUnionChanged, DrawOffer);
        always.Listen(ref OnAsked, unionID =>
        {
            if (m_Info.unionInfo?.id != unionID) return;
            m_Info.hadSubmit = 1;
            DrawOffer();
        });
    }

    void DrawOffer()
    {
        m_JoinUnionBtn.m_Widget.Owner.SetActive(!LocalDataCenter.InUnion);
        m_JoinUnionBtn.State = m_Info.hadSubmit != 0 ? JoinOffer.Asked : JoinOffer.Join;
    }
}
