/*
 * Moves the page from one home to another and handles the litter there. Visits by id, to a random
 * player, to the neighbour and back home all pass through OnChangeUser, which holds back quick
 * repeats and hands over to Init. The neighbour's home is built here from a table plan, while
 * others are loaded. A sweep is sent for the home in the room, and its answer updates experience,
 * remaining sweeps and the list of piles before the page is redrawn.
 */
using GameMessages;
using HomelandSocial;
using static Game.GuideType;
using static Game.LocalPlayerDatabase;

namespace Game;

// Visiting other homes, and sweeping there.
public partial class HomelandUI
{
    const int c_CommentTab = 5, c_GiftTab = 3, c_NpcPlan = 1, c_NpcExp = 500;

    /// <summary>Another home was asked for a moment ago.</summary>
    bool isChangeUser;

    public void OnChangeUser(uint uid)
    {
        // Checked before the quick-repeat test, so asking for the same home again shows no tip and
        // starts no wait.
        if (uid == m_RoleID || m_HomeUI.IsEditing) return;
        if (isChangeUser)
        {
            UILobby.Current?.ShowTips(Localization.YouOperateTooFast);
            return;
        }
        isChangeUser = true;
        // For half a second further changes get only the tip; OnEnterUI also clears the flag.
        Opening.After(.5f, ChangeUserEnd);
        Init(uid);
    }

    public void OnChangeNPC() => OnChangeUser(NpcRoleID);

    public void OnRandomUserClicked() => Opening.Send(new HttpRequestRandomHLRoleID(), answer =>
    {
        if (answer.roleID == 0) UILobby.Current?.ShowTips(Localization.HLNoSuggestUser);
        else OnChangeUser(answer.roleID);
    });

    public void OnBackHome()
    {
        OnChangeUser(LocalDataCenter.MyRoleID);
        HomeLandSocialRanksUI.Inst?.UpdateView();
    }

    public void OnCommentClick() => OpenSpace(c_CommentTab);
    public void OnGiftClick() => OpenSpace(c_GiftTab);

    public void OnJunkClicked(int id)
    {
        // Another home may be on its way; the pile lies in the one that is shown.
        uint owner = HomelandController.m_RoleID;
        // Held from before the request, so the answer removes the pile from this home even if
        // another has become current meanwhile.
        HttpResponseHomelandInfo? home = m_CurrentHomelandInfo;
        HttpRequestBase<HttpResponseSweep> request = owner == NpcRoleID ? new HttpRequestNewPlayerSweep()
            : new HttpRequestSweep { junkId = id, targetId = owner };
        Opening.Send(request, answer =>
        {
            UILobby.Current?.ShowTips(LocalDataCenter.IsMyRoleID(owner) ? Localization.SweepMyself : TakeSweep(answer, owner));
            // Done whatever the answer's success says: piles 0, 1, 2 with id 1 become 0, 2.
            home?.junkList = [.. home.junkList.Where(pile => pile != id)];
            if (home?.junkList is []) Social?.RefresItem(owner);
            TryRefreshUI();
        }, TryRefreshUI);
    }

    /// <summary>Counts the experience, and answers what the player is told.</summary>
    string? TakeSweep(HttpResponseSweep answer, uint owner)
    {
        // Only 1 goes on to count anything; 2 gives the failure text and other values give null.
        if (answer.success != 1) return answer.success == 2 ? Localization.HomelandSweepFailed : null;
        if (answer.exp < 1) return Localization.HomelandSweepMaxCount;
        // The player's info and the kept home each hold the experience, so both are raised. One
        // whose reservedParams is missing or too short is passed over.
        foreach (PlayerPublicInfo? me in (PlayerPublicInfo?[])[PlayerInfo?.publicInfo, m_MyHomelandInfo?.publicInfo])
            if (me?.reservedParams?.Length > (int)PublicParamType.HomelandExp) me.reservedParams[(int)PublicParamType.HomelandExp] += answer.exp;
        // Sweeping at the neighbour's doesn't use up one of the day's sweeps.
        if (owner != NpcRoleID) CountSweep();
        return StringUtility.Format(Localization.HomelandSweepSucess, answer.exp);
    }

    void CountSweep()
    {
        // Unknown counts as 0 and the result stops there: 3 becomes 2, 0 stays 0.
        SweepsLeft = Math.Max((SweepsLeft ?? 0) - 1, 0);
        HomeLandSocialRanksUI.Inst?.RefreshCleanCount();
        if (ModuleStatusTip.Inst is { } states)
            states.SetValue(ModuleType.HOMELAND_CAN_SWEEP, Math.Max(states.GetValue(ModuleType.HOMELAND_CAN_SWEEP, 0) - 1, 0), 0);
    }

    void ChangeUserEnd() => isChangeUser = false;

    void InitNPC()
    {
        // Without the plan it returns before Begin, so the page stays with the home it has.
        if (LocalResources.HomelandRecommendDataTable.Find(c_NpcPlan) is not { } plan) return;
        NewPlayerGuideManager.Finish(Homeland2_SocialList, Homeland2_ClickNPC);
        // Comes before Show, which passes m_RoleID to the room as the owner.
        Begin(NpcRoleID);
        Show(new()
        {
            compressData = plan.m_PlanSmall, size = HomelandAreaSize.Small, junkList = [0, 1, 2],
            publicInfo = new() { name = "zir", levelInfo = new(), reservedParams = [0, 0, 0, c_NpcExp, c_NpcExp, 0, 0, 0] },
        });
    }

    /// <summary>Ends that part of the tour whichever way the player goes, also with litter left: until then the neighbour takes the place of all friends.</summary>
    void LeaveNeighbour()
    {
        // m_RoleID must still name the home being left, so Begin and OnExitUI call this before
        // they change it.
        if (m_RoleID == NpcRoleID) NewPlayerGuideManager.Finish(Homeland2_Sweep0, Homeland2_Sweep1, Homeland2_Sweep2, Homeland2_BackHome);
    }

    /// <summary>The piles may be swept in any order: a step is done once its pile is gone.</summary>
    void PointAtLitter(HttpResponseHomelandInfo home)
    {
        foreach ((int pile, NewPlayerBridge finger) in m_NewPlayerSweep.Index())
        {
            finger.Aim(HomelandFurnitureJunkManager.Inst?.m_Junks[pile]);
            // The step is found by adding the pile's number, pile 2 giving Homeland2_Sweep0 + 2,
            // so the sweep steps must follow each other in the enum in pile order.
            if (!home.junkList.Contains(pile)) NewPlayerGuideManager.Finish(Homeland2_Sweep0 + pile);
        }
    }

    void OpenSpace(int tab)
    {
        // Read once, so that the space opened belongs to the player whose info was asked for, even
        // if the page moves on before the answer.
        uint owner = GetCurrentUserID();
        Opening.Send(new HttpRequestPlayerInfo { requestRoleID = owner }, answer =>
        {
            HomeLandSocialRanksUI.Inst?.Hide();
            MySpaceUI.Open(owner, answer, tab);
        });
    }
}
