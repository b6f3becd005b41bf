/*
 * Fills the task rows of the lobby card and plays what the player gains. AddExpChangeQueue stores
 * gains in static fields, so they can arrive while no card is shown. OnFrame starts one burst for
 * each gain, one after another, and lets ShowExpChange move the bar for all waiting gains
 * together. OnDisabled books what the bar hasn't taken yet.
 */
using System.Collections;
using GameMessages;

namespace Game;

// The card's tasks, and what flies to it: medals and experience.
public partial class PTokenIconNew : IExample
{
    const int c_MostTasks = 3;
    const float c_FlySeconds = 1.8f;

    /// <summary>Where medals appear, beside the start button.</summary>
    static readonly Vector3 s_MedalsFrom = new(200, 30, 0);

    [PerLogin] static PTokenExpQueue ExpChangeQueue = new();
    /// <summary>
    /// Bursts not yet started; the one in the air is no longer counted.
    /// </summary>
    [PerLogin] static int s_FliesWaiting;

    public SceneObject m_TaskUI;
    public PTokenIconTaskProcess m_PTokenIconTaskItem;
    public Pass_MadelFly m_PTokenPanel_GetMedal;

    /// <summary>Where all lands, and the burst of a gain there.</summary>
    public SceneObject m_Landing, expFly;
    public AudioItem m_Diamond;

    /// <summary>
    /// While m_ExpChange is set, Draw leaves the bar alone; it would otherwise jump to the new
    /// experience before Grow runs.
    /// </summary>
    bool m_ExpFly, m_ExpChange;

    /// <summary>
    /// Each state overwrites the player's data in LocalPlayerDatabase and then redraws the card.
    /// </summary>
    IEnumerable<ExampleState> IExample.States =>
    [
        new("waiting", () =>
        {
            LocalPlayerDatabase.MyLobbyPTokenInfosNew = new() { isPay = true, index = 0, refInfo = new() { nRefTime = UtcTimeStamp.Now + 5000 } };
            MarkDirty();
        }) { MadeUp = true },
        new("ending", () =>
        {
            LocalPlayerDatabase.Settings!.pTokenTime.endDate = UtcTimeStamp.Now + 2 * UtcTimeStamp.DAYSECOND;
            MarkDirty();
        }) { MadeUp = true },
        new("locked", () =>
        {
            LocalPlayerDatabase.PlayerInfo!.bestGrade = 0;
            MarkDirty();
        }) { MadeUp = true },
    ];

    /// <summary>For a gain in the lobby. Each has its own burst, and the bar shows them together.</summary>
    public static void AddExpChangeQueue(int exp)
    {
        s_FliesWaiting++;
        ExpChangeQueue.Add(exp);
    }

    protected override void OnFrame()
    {
        if (s_FliesWaiting > 0 && !m_ExpFly)
        {
            (m_ExpFly, s_FliesWaiting) = (true, s_FliesWaiting - 1);
            SoundManager.PlayOnce(m_Diamond);
            expFly.Copy(m_Landing);
            this.After(c_FlySeconds, () => m_ExpFly = false);
        }
        // The bar waits until at most one burst is still to start. With three gains, its routine
        // begins together with the second burst.
        if (s_FliesWaiting <= 1 && !m_ExpChange && !ExpChangeQueue.IsEmpty) this.StartRoutine(ShowExpChange());
    }

    protected override void OnDisabled()
    {
        // Cleared so that a card shown again can start a new routine and draw its bar.
        m_ExpChange = false;
        ExpChangeQueue.Flush();
    }

    /// <summary>Up to three tasks, the wait for the next where there is room, and the day's medals where the servers want them.</summary>
    void RefreshTaskItem(HttpResponseLobbyPTokenInfosNew pass)
    {
        List<PTokenTaskItemNew> tasks = LocalPlayerDatabase.EliminateExclusiveTast(pass.cTasks);
        List<Action<PTokenIconTaskProcess>> rows = [];
        foreach (PTokenTaskItemNew task in tasks.Take(c_MostTasks)) rows.Add(row => row.SetTaskData(task));
        // With a negative index the wait may stand below one task; otherwise it shows only when
        // there are no tasks.
        if (tasks.Count <= (pass.index < 0 ? 1 : 0) && pass.refInfo is { nRefTime: > 0 } wait) rows.Add(row => row.SetRefTimeData(wait));
        // The index is the place of the medals, held within the rows: index 2 with one task puts
        // them second. When it is negative they come first, and only if there is at most one other
        // row.
        if ((pass.index >= 0 || rows.Count <= 1) && LocalPlayerDatabase.DailyMedalsInfoNew is { } medals)
            rows.Insert(Math.Clamp(pass.index, 0, rows.Count), row => row.SetMedalData(medals));
        m_TaskUI.Fill(m_PTokenIconTaskItem, rows, static (row, draw) => draw(row));
    }

    void FlyMedal(int medal)
    {
        if (StartGameUI.Inst is not { } start) return;
        Pass_MadelFly medals = m_PTokenPanel_GetMedal.Copy(start.m_Funs);
        // The offset is meant from m_Funs, so it is set before the medals move to the card.
        medals.Owner.LocalPosition = s_MedalsFrom;
        medals.Owner.SetParent(Owner);
        medals.Fly(medal, m_Landing);
    }

    IEnumerator ShowExpChange()
    {
        m_ExpChange = true;
        // Take must run first: it returns the old experience and books the gain, after which
        // ShownExp is the new one. With 100 and a gain of 30, from is 100 and to is 130.
        int from = ExpChangeQueue.Take(), to = ExpChangeQueue.ShownExp, level = PTokenAwardTableInfoNew.LevelAt(to);
        yield return Wait.Seconds(c_FlySeconds);
        yield return m_ExpBar.Grow(from, to);
        m_ExpChange = false;
        if (level > PTokenAwardTableInfoNew.LevelAt(from))
            ConfirmCtrl.Inst.ShowConfirmUI(ConfirmType.PTokenLevelUpUI, level, static () => Open(PTokenPanelNew.AwardTab, null), null);
    }
}
