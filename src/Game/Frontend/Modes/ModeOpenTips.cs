/*
 * Runs two independent signs on one door whenever it is enabled. For the skill mess,
 * CheckTimeOfDay starts the routines Show and Hide, which wait for the hours to begin or end and
 * keep m_TipInfoList, from which the bubble is chosen by priority. A stored key for each tip keeps
 * Show from opening a bubble that the player has followed. The official rooms have their own time
 * window, which swaps the door's face.
 */
using System.Collections;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>On the door to the further modes: a bubble while the skill mess is open, and another face while the official rooms are.</summary>
public class ModeOpenTips : Component
{
    /// <param name="m_TipContent">What the bubble says.</param>
    /// <param name="m_TipKey">Remembers that the player has followed it.</param>
    /// <param name="m_Priority">The highest is shown.</param>
    public sealed record ModeTipInfo(string m_TipContent, string m_TipKey, int m_Priority);

    public SceneObject m_Tip, m_OfficialRoomTip, m_NormalItem;

    /// <summary>The tips that have come due.</summary>
    readonly List<ModeTipInfo> m_TipInfoList = [];

    public void OnClickMoreMode()
    {
        m_Tip.SetActive(false);
        // Only tips already due are in the list, so one that still waits in Show keeps its key as
        // it is.
        foreach (ModeTipInfo tip in m_TipInfoList) SetPrefValue(tip.m_TipKey, true);
        m_TipInfoList.Clear();
    }

    public void CheckSkillMess()
    {
        if (Settings is not { skillMessTime: { } time } set || !IsDuringActivity(time) || !(PlayerInfo?.bestGrade >= set.skillMessUnlockGrade)) return;
        CheckTimeOfDay(UtcTimeStamp.GetDate(time.beginDate).TimeOfDay, UtcTimeStamp.GetDate(time.endDate).TimeOfDay, UtcTimeStamp.NowDateTime.TimeOfDay,
            new(Localization.TipsSkillMessOpen, $"skillMessOpenShowed{UtcTimeStamp.GetDayBegin(time.beginDate)}", 1));
    }

    public void CheckTimeOfDay(TimeSpan startTime, TimeSpan endTime, TimeSpan now, ModeTipInfo modeInfo)
    {
        // With hours from 12:00 to 14:00: at 11:30 the key is cleared and Show waits 1800 s; at
        // 13:00 Show has no wait and Hide comes after 3600 s; from 14:00 on nothing starts.
        if (startTime > now)
        {
            SetPrefValue(modeInfo.m_TipKey, false);
            this.StartRoutine(Show(modeInfo, startTime - now));
        }
        else if (endTime > now)
        {
            this.StartRoutine(Show(modeInfo, TimeSpan.Zero));
            this.StartRoutine(Hide(modeInfo, endTime - now));
        }
    }

    public void CheckOfficialRoom() =>
        this.RenewScope().Follow(TimeWindow.Of(m_OfficialRoomTime, Includes.Begin), TryShowOfficialRoom, HideShowOfficialRoom);

    public void TryShowOfficialRoom() => ShowOfficialRoom(true);
    public void HideShowOfficialRoom() => ShowOfficialRoom(false);

    protected override void OnEnabled()
    {
        m_Tip.SetActive(false);
        ShowOfficialRoom(false);
        if (Settings == null) return;
        CheckSkillMess();
        CheckOfficialRoom();
        this.WhileShown().Listen(ref ModuleStatusTip.OnModuleStatusRefreshed, CheckOfficialRoom);
    }

    protected override void OnDisabled() => m_Tip.SetActive(false);

    IEnumerator Show(ModeTipInfo tip, TimeSpan delay)
    {
        yield return Wait.Seconds((float)delay.TotalSeconds);
        // Records compare by value, so a tip made again on a later enabling counts as the same
        // one.
        if (!m_TipInfoList.Contains(tip)) m_TipInfoList.Add(tip);
        // An open bubble yields only to a tip above all others, whatever its key says; on equal
        // priority it stays. A closed one opens unless the key is set.
        if (m_Tip.ActiveSelf ? IsTopPriority(tip) : !GetPrefValue(tip.m_TipKey)) ShowBubble(tip);
    }

    IEnumerator Hide(ModeTipInfo tip, TimeSpan delay)
    {
        yield return Wait.Seconds((float)delay.TotalSeconds);
        m_TipInfoList.Remove(tip);
        if (!m_Tip.ActiveSelf) yield break;
        m_Tip.SetActive(false);
        ShowTopPriority();
    }

    bool IsTopPriority(ModeTipInfo tip) => m_TipInfoList.TrueForAll(other => other == tip || other.m_Priority < tip.m_Priority);

    void ShowTopPriority()
    {
        // MaxBy gives null for an empty list, and the bubble then stays hidden.
        if (m_TipInfoList.MaxBy(static tip => tip.m_Priority) is { } top) ShowBubble(top);
    }

    void ShowBubble(ModeTipInfo tip)
    {
        m_Tip.GetBelow<Text>(inactiveToo: true)?.Value = tip.m_TipContent;
        m_Tip.SetActive(true);
    }

    void ShowOfficialRoom(bool official)
    {
        m_OfficialRoomTip.SetActive(official);
        m_NormalItem.SetActive(!official);
    }
}
