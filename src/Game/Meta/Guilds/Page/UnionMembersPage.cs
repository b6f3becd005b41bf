/*
 * Lists the members in ranges that the scroll view asks for, and lets the player quit, impeach the
 * leader or manage a member. Each answer brings the number of members online and perhaps a newer
 * job of the player, which Load stores before it draws the rest of the tab. UnionMembersPage_Row
 * passes each entry on to a UnionMemberItem. From there UnionMembersManageUI opens, and it calls
 * Reset once the servers have taken a change.
 */
using GameMessages;
using LightUI;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The members, page by page; and the ways to leave the guild or to replace its leader.</summary>
public class UnionMembersPage : UnionTab, IGuildList
{
    /// <summary>The champions' title, which is lost with the guild that won it.</summary>
    const int m_UnionMatchTitleID = 950019;

    public UIDataScrollView m_List;
    public Text m_MembersNum;
    public SceneObject m_ImpeachBtn, m_QuitUnionBtn;
    public string m_QuitUnionTitle;

    /// <summary>
    /// Comes with the list and not with the guild's record, so it is 0 until the first answer.
    /// </summary>
    int m_Online;

    /// <summary>Loads the members anew, as after a change of jobs.</summary>
    public void Reset()
    {
        Load();
        // The total of members and the right to impeach come from the record, which the list's
        // request doesn't renew.
        RefreshPlayerUnionInfo(0);
    }

    public void OnClickQuit()
    {
        // A leader can't leave others behind without a successor. Alone in the guild they may
        // quit, and WhatQuittingEnds then picks the question for the last member.
        if (UnionUI.CurUnionInfo is { curUnionJob: UnionJob.Leader, unionPublicinfo.members: > 1 })
            UILobby.Current?.ShowTips(Localization.TipsQuitUnionChangeElder);
        else Ask(WhatQuittingEnds, m_QuitUnionTitle, static () => RequestQuitUnion(static () =>
        {
            UILobby.Current?.ShowTips(Localization.TipsUnionQuitSuccess);
            // Clears the local state at once, without waiting for the refresh that follows.
            LocalDataCenter.ClearUnion();
            RefreshPlayerInfo();
        }));
    }

    /// <summary>
    /// Being the last member is tested first, so that warning wins even if the player also owns the
    /// title.
    /// </summary>
    static string WhatQuittingEnds => UnionUI.CurUnionInfo?.unionPublicinfo.members == 1 ? Localization.TipsQuitUnionLast
        : IsOwnedTitle(m_UnionMatchTitleID, PlayerInfo) ? Localization.TipsQuitUnion2 : Localization.TipsQuitUnion;

    public void OnClickImpeach() =>
        Ask(Localization.TipsUnionImpeach, Localization.MsgBoxTitle, () => this.WhileShown().OnceForPlayer(new HttpRequestUnionImpeach(), _ => Reset()));

    protected override void Draw(HttpResponsePlayerUnionInfo info)
    {
        m_MembersNum.Value = $"{m_Online}/{info.unionPublicinfo.members}";
        m_QuitUnionBtn.SetActive(UnionUI.IsMyUnion);
        m_ImpeachBtn.SetActive(UnionUI.IsMyUnion && info.impeach > 0);
    }

    static void Ask(string question, string title, VoidCallback onYes) =>
        UILobby.Current?.ShowMessageBoxYesNo(question, Localization.MsgBoxOK, Localization.MsgBoxCancel, title, onYes, null, true);

    public void Load() => m_List.Load(static (start, end) =>
        new HttpRequestUnionMembersList { requestUnionID = OtherPlayerUnionID, startID = start, endID = end }, answer =>
    {
        m_Online = answer.onlineMembers;
        // The list may know of a new job before the guild's record does.
        if (UnionUI.CurUnionInfo is { } info && Array.Find(answer.unionMembersList ?? [], static member =>
            LocalDataCenter.IsMyRoleID(member.player.roleID)) is { } own)
            info.curUnionJob = own.curUnionJob;
        // Has to follow the two assignments above: the count shows m_Online, and the job may have
        // changed.
        Draw();
        // The key must be the one that UnionMembersPage_Row.Bind reads.
        return CommonDataCollection.Rows("member", answer.unionMembersList);
    });
}

public class UnionMembersPage_Row
{
    public UnionMemberItem m_Item;

    public void Bind(CommonDataCollection args) => m_Item.SetInfo(args.Get<UnionMemberInfo>("member"));
}

/// <summary>Gives a member another job, or removes them. Only the leader gives jobs.</summary>
public class UnionMembersManageUI : UIEventListener, IExample
{
    public HeadItem m_Person;
    public Text m_CurUnoinJob;
    public SceneObject m_ManageBtn1;

    /// <summary>What shows the member's present job, on each button in the order of the jobs.</summary>
    public List<SceneObject> m_Present;

    UnionMemberInfo m_MemberInfo = new();
    Action? m_OnChanged;

    /// <summary>
    /// Must run before a button is pressed, since OnManageBtnClick takes the player and the present
    /// job from here. The callback may be null.
    /// </summary>
    public void SetPlayerID(UnionMemberInfo info, Action? onChanged)
    {
        (m_MemberInfo, m_OnChanged, m_CurUnoinJob.Value) = (info, onChanged, GuildSigns.JobName(info.curUnionJob));
        m_Person.SetInfo(info.player, info.grade);
        m_ManageBtn1.SetActive(UnionUI.MyJob == UnionJob.Leader);
        // Jobs are numbered from 1 and the list from 0: job 3 lights the mark at index 2.
        foreach ((int i, SceneObject mark) in m_Present.Index()) mark.SetActive((UnionJob)(i + 1) == info.curUnionJob);
    }

    /// <summary>The number of a job; the one after the last removes.</summary>
    public void OnManageBtnClick(int operate)
    {
        if ((int)m_MemberInfo.curUnionJob == operate)
        {
            UILobby.Current?.ShowTips(Localization.UnionSameJobTips);
            return;
        }
        // Whatever has no case here asks about removal, so a new job needs its own line.
        string question = (UnionJob)operate switch
        {
            UnionJob.Leader => Localization.UnionTransferLeaderConfirmTips,
            UnionJob.SecondLeader => Localization.UnionSetSecondLeaderConfirmTips,
            UnionJob.Girl => Localization.UnionSetGoddessConfirmTips,
            UnionJob.Master => Localization.UnionSetBigGodConfirmTips,
            UnionJob.Member => Localization.UnionSetMemberConfirmTips,
            _ => Localization.UnionKickOutConfirmTips,
        };
        UILobby.Ask(StringUtility.Format(question, StringUtility.AsText(m_MemberInfo.player.name)), () =>
                Opening.OnceForPlayer(new HttpRequestUnionMemberManage { player = m_MemberInfo.player.roleID, operate = operate }, _ =>
            {
                // Runs only after the servers have answered; until then the dialog stays open and
                // the list unchanged.
                Owner.Get<UIPopup>()?.GoBack();
                m_OnChanged?.Invoke();
                RefreshUnionMembers();
            }));
    }

    void IExample.ShowExample()
    {
        SetPlayerID(new UnionMemberInfo { player = LocalDataCenter.MyHeadInfo!, grade = 12, curUnionJob = UnionJob.Member }, null);
        // Comes after SetPlayerID, which hides the button from everyone but a leader.
        m_ManageBtn1.SetActive(true);
    }
}
