/*
 * Shows the guild's record on its first tab, whether it is the player's own guild or another one
 * that they look at. Draw decides from the player's job and membership which buttons appear.
 * Changes go to the servers first, and the tab is drawn again from the refreshed record.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The guild's banner and notice, and what its officers can change.</summary>
public class MyUnionHomeUI : UnionTab
{
    public Image m_UnionIconImage, m_GradeIcon;
    public Text m_UnionNameText, m_UnionID, m_UnionNoticeText, m_UnionMembersText, m_UnionRankText, m_GradeText;
    public SceneObject m_ChangeUnionIconBtn, m_ChangeUnionNoticeBtn, m_UnionSettingBtn, m_UnionReviewBtn, m_RecruitBtn, m_ReviewRedPoint, m_MembersContainer;
    public HeadItem m_ShowItemTemp;
    public ChangeUnionIconUI m_ChangeUnionIconUI;
    public UIPopup m_HornInputUI;

    public UIState<JoinOffer> m_JoinUnionBtn;

    UnionUI Page => Owner.GetAbove<UnionUI>()!;

    /// <summary>
    /// The icon is kept as text: "7" starts the chooser at 7, while a missing record or text that
    /// is no number starts it at 0.
    /// </summary>
    public void OnClickChangeIcon() =>
        UILobby.Show<ChangeUnionIconUI>(m_ChangeUnionIconUI.Owner)?.Choose(int.TryParse(UnionUI.CurUnionInfo?.unionPublicinfo.icon, out int icon) ? icon
            : 0, OnChangeUnionIcon);

    public void OnChangeUnionIcon(int index) => RequestChangeUnionIcon($"{index}", static () => RefreshPlayerUnionInfo(0, static () => RefreshPlayerInfo()));

    public void OnClickJoin() => UnionItem.Join(OtherPlayerUnionID, m_UnionNameText.Value, isMember =>
    {
        // Set before Draw, which reads it to turn the button from Join to Asked.
        Page.HadSubmit = true;
        if (!isMember) Draw();
        else if (Owner.Active)
        {
            // The list that led here is of no use any more.
            UILobby.Current?.GoHome(true);
            UnionUI.Open(0, 0);
        }
    });

    public void OnClickRecruit()
    {
        HornInputUI.EditHornType = HornType.UnionRecruit;
        UILobby.Current?.Popup(m_HornInputUI);
    }

    public void OnClickHadSubmit() => UILobby.Current?.ShowTips(Localization.TipsHadSubmitUnion);

    protected override void OnEnabled()
    {
        base.OnEnabled();
        // Draw also reads the red point for waiting applicants, which can change without any
        // change in the guild's record.
        this.WhileShown().Listen(ref ModuleStatusTip.OnModuleStatusRefreshed, Draw);
    }

    protected override void Draw(HttpResponsePlayerUnionInfo info)
    {
        UnionPublicInfo guild = info.unionPublicinfo;
        m_UnionIconImage.Sprite = GuildSigns.Crest(guild.icon);
        m_UnionNameText.Value = guild.name;
        m_UnionID.Value = $"ID:{guild.id}";
        m_UnionNoticeText.Value = guild.notice;
        // The text must be set before its layout can tell whether it fits. Line breaks are given
        // up only when it doesn't.
        if (m_UnionNoticeText.Layout.Overflows) m_UnionNoticeText.Value = guild.notice.Replace('\n', ' ');
        m_UnionMembersText.Value = GuildSigns.Size(guild);
        m_GradeIcon.Sprite = GuildSigns.GradeIcon(guild.grade);
        m_GradeText.Value = GuildSigns.GradeName(guild.grade);
        // Ranks count from 1, so 0 shows as not ranked.
        m_UnionRankText.Value = info.curUnionRank < 1 ? Localization.NotInRank : $"{info.curUnionRank}";
        GuildSigns.ShowFaces(m_MembersContainer, m_ShowItemTemp, guild);

        m_ChangeUnionIconBtn.SetActive(UnionUI.MyJob == UnionJob.Leader);
        // Jobs compare by value, and a smaller one ranks higher: this lets in the second leader
        // and whoever ranks above.
        foreach (SceneObject button in (SceneObject[])[m_ChangeUnionNoticeBtn, m_UnionSettingBtn, m_UnionReviewBtn])
            button.SetActive(UnionUI.MyJob <= UnionJob.SecondLeader);
        m_RecruitBtn.SetActive(UnionUI.IsMyUnion);
        m_ReviewRedPoint.SetActive(ModuleStatusTip.Inst?.GetRedPoint(ModuleType.UNION_NEW_APPLY, 0) == true);
        // Both tests are needed: a member of one guild who looks at another gets no offer to join.
        m_JoinUnionBtn.m_Widget.Owner.SetActive(!UnionUI.IsMyUnion && !LocalDataCenter.InUnion);
        m_JoinUnionBtn.State = Page.HadSubmit ? JoinOffer.Asked : JoinOffer.Join;
    }
}
