/*
 * Leads from an icon to the page of the contest that fits the moment, and shows what waits there.
 * A click refreshes the infos and then the basic info, and Open chooses the page only afterwards,
 * from the refreshed data. While the icon is shown, Refresh follows two events, and AwaitRound
 * books itself again at the start and end of rounds.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The way to the contest: into the room while the guild has matches to play, else to the main page or the result.</summary>
[OutlivesLogin]
public class UMacthIcon : Component
{
    const int c_Delay = 120;

    public UIState<Hint> m_Tips;
    public SceneObject m_RedPoint;

    /// <summary>
    /// Static, so a click on one icon counts for later ones too; until then the red point shows
    /// even without energy to use.
    /// </summary>
    static bool redPointShow = true;

    public enum Hint { Nothing, Award, Energy }

    public static bool IsOpen() => Settings?.umActivity is { } week && week.beginDate + c_Delay < UtcTimeStamp.Now && UtcTimeStamp.Now < week.endDate
        && PlayerInfo?.bestGrade >= Settings.unionUnlockGrade;

    public void OnClick()
    {
        RefreshUnionMatchInfos(() => RefreshUnionMatchBasicInfo(Open, Open));
        redPointShow = false;
        Refresh();

        static void Open()
        {
            bool plays = !UnionMatchMainUI.IsRoomClosed() && !UnionMatchMainUI.HasChampion && UmBasicInfo?.status != UnionMatchMainUI.DoneForToday;
            UnionMatchTimeInfo? time = Settings?.umTime;
            // The room is chosen from an hour before umSTime onwards, and only while the guild
            // still plays; otherwise the day decides between the result and the main page.
            if (plays && time is { HasMatches: true } && time.umSTime < UtcTimeStamp.Now + UtcTimeStamp.HOURSECOND)
                JumpModuleManager.Inst?.JumpModule(OpenModuleType.UnionMatchRoom);
            else JumpModuleManager.Inst?.RequestAndJump(time?.Day == ContestDay.Results ? OpenModuleType.UnionMatchResult : OpenModuleType.UnionMatch);
        }
    }

    protected override void OnEnabled()
    {
        this.WhileShown().Listen(ref OnUnionMatchBasicInfoRef, Refresh);
        this.WhileShown().Listen(ref ModuleStatusTip.OnModuleStatusRefreshed, Refresh);
        Refresh();
        AwaitRound();
    }

    /// <summary>Members whose guild still plays are told in the lobby when a round begins.</summary>
    void AwaitRound()
    {
        UnionMatchTypeManager.RefreshMatchInfo();
        UnionMatchInfo round = UnionMatchTypeManager.GetMatchInfo();
        // Before the start it waits for the start, during the round for the end, and then looks up
        // the next round. Once both differences are zero or less nothing is booked, and the chain
        // rests until the icon is enabled again.
        int left = UnionMatchTypeManager.StartOf(round) - UtcTimeStamp.Now, over = UnionMatchTypeManager.EndOf(round) - UtcTimeStamp.Now;
        if (left > 0) this.WhileShown().After(left, () =>
        {
            if (LocalDataCenter.InUnion && UmBasicInfo?.status != UnionMatchMainUI.DoneForToday) UnionMatchButton.TryShowBeginTips();
            AwaitRound();
        });
        else if (over > 0) this.WhileShown().After(over, AwaitRound);
    }

    void Refresh()
    {
        // An award hides the hint of energy when both are due.
        m_Tips.State = UmBasicInfo?.mAwardRef == true ? Hint.Award : UnionMatchMainUI.HasEnergyToUse() ? Hint.Energy : Hint.Nothing;
        m_RedPoint.SetActive(redPointShow || UnionMatchMainUI.HasEnergyToUse());
    }
}
