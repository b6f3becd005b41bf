/*
 * Shows the state of a run and acts out what is new since the page last showed it. RefreshUI
 * compares the counts in MySingleArenaInfo with those that Remember keeps in the preferences, and
 * then calls ShowWins and ShowAwards. Init stores the new counts only after that drawing, so a win
 * or loss is acted out once. OnArenaStartClick leads to the waiting page while the hours last.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>A run in the single arena: its wins and losses, the cups that the next match asks for, its prizes, and at its end their chest.</summary>
public partial class SingleArenaUI : UIEventListener, IExample
{
    const string c_WinKey = "SingleArenaWinCount", c_LostKey = "SingleArenaLostCount";
    const int c_FirstFlames = 4, c_GreatFlames = 7;

    public Text m_WinCount, m_WinLostCount, m_ActivityTime;

    /// <summary>From four wins on, from seven on, and for a new win.</summary>
    public SceneObject[] m_WinCountFX04 = [], m_WinCountFX07 = [], m_WinCountFX = [];
    public Animator m_WinAnim;

    /// <summary>A new one is stamped on.</summary>
    public Animator[] m_LostMark = [];
    public UIStateItem[] m_TargetCups = [];
    public SceneObject[] m_ProgressMarks = [];
    public SceneObject m_ButtonGameStart;
    public UIPopup m_ShowAwardUI;
    public UIPage m_WaitUI;
    public CommonHelpUI m_CommonHelpUI;
    public int m_HelpID;
    public float m_ChangeNumDelayTime = .8f;

    IEnumerable<ExampleState> IExample.States => [Example("begun", 0, 0), Example("ended", 7, 3)];

    /// <summary>What the page has last shown, so that it can act out what is new.</summary>
    public static void Remember(int wins, int losses)
    {
        SetPrefValue(c_WinKey, wins);
        SetPrefValue(c_LostKey, losses);
    }

    public static bool IsOpen(HttpResponseSingleArenaInfo arena) => arena.startTime <= UtcTimeStamp.Now && UtcTimeStamp.Now <= arena.endTime;
    public static string Hours(HttpResponseSingleArenaInfo arena) => new PlayHours(new(arena.startTime, arena.endTime)).Hours;

    public override void OnEnterUI(int param)
    {
        // Its hours are those of a day. The servers forget a run whose chest was taken.
        Opening.Listen(ref OverDayChecker.OnOverDay, () =>
        {
            // A null info fails this pattern too, so a change of day sends no second request while
            // the first is still out.
            if (MySingleArenaInfo is { getAwardStatus: 0 }) GetSingleArenaInfo(Opening.Guard(RefreshUI));
        });
        // SingleArenaEnterUI sets the info to null after a purchase, which forces a fetch here for
        // the new run.
        if (MySingleArenaInfo != null) Init();
        else GetSingleArenaInfo(Opening.Guard(Init));
    }

    public void Init()
    {
        // Draws before it remembers: the other way round, the counts would be equal and no effect
        // would play.
        RefreshUI();
        if (MySingleArenaInfo is { } run) Remember(run.winCount, run.lostCount);
    }

    public void RefreshUI()
    {
        if (MySingleArenaInfo is not { } run) return;
        bool goesOn = run.matchEndStatus == 0;
        ShowWins(run.winCount, GetPrefValueInt(c_WinKey));
        foreach ((int i, Animator mark) in m_LostMark.Index())
        {
            mark.Owner.SetActive(i < run.lostCount);
            // Marks from the remembered count up to the present one are new. With 1 remembered and
            // 2 losses, index 0 is just shown and index 1 plays its stamp.
            if (i < run.lostCount && i >= GetPrefValueInt(c_LostKey)) mark.Play("Lost");
        }
        m_WinLostCount.Value = $"{run.winCount}/{run.maxWinCount}";
        foreach ((int i, UIStateItem cup) in m_TargetCups.Index())
        {
            // State 0 stands for no cup. A run that has ended sets it in each slot, and the next
            // line hides them.
            cup.State = goesOn ? run.targetCups.At(i) : 0;
            cup.Owner.SetActive(cup.State > 0);
        }
        foreach ((int i, SceneObject mark) in m_ProgressMarks.Index()) mark.SetActive(i < run.winCount);
        ShowAwards(run);
        m_ButtonGameStart.SetActive(goesOn && IsOpen(run));
        m_ActivityTime.Value = Hours(run);
    }

    /// <summary>
    /// The late half of ShowWins: it reads the count anew when the delay ends, and writes 0 if the
    /// info is gone by then.
    /// </summary>
    public void RefreshWinCountNum() => m_WinCount.Value = NumberText.Of(MySingleArenaInfo?.winCount ?? 0);

    public void OnArenaStartClick()
    {
        // The hours can run out while the page stands open, so they are tested again at the click;
        // the redraw below then hides the start button.
        if (MySingleArenaInfo is { } run && IsOpen(run))
        {
            UILobby.Current?.GoToPage(m_WaitUI);
            return;
        }
        UILobby.Current?.ShowTips(Localization.SingleArenaJoinTimeOut);
        RefreshUI();
    }

    public void OnShowAwardClick() => UILobby.Current?.Popup(m_ShowAwardUI);

    public void OnHelpBtnClick()
    {
        HelpDescriptionTableInfo help = LocalResources.HelpDescriptionTable.Get(m_HelpID);
        CommonHelpUI.Show(m_CommonHelpUI, null)?.SetMessage(help.Title, help.Description);
    }

    void ShowWins(int wins, int shownBefore)
    {
        bool gained = wins > shownBefore;
        // After a gain the number starts one lower and RefreshWinCountNum corrects it after the
        // delay: with 3 remembered and 4 wins, 3 turns into 4. It is one lower even after a larger
        // gain, so from 2 to 5 it starts at 4.
        m_WinCount.Value = NumberText.Of(gained ? wins - 1 : wins);
        foreach (SceneObject effect in m_WinCountFX04) effect.SetActive(wins >= c_FirstFlames);
        foreach (SceneObject effect in m_WinCountFX07) effect.SetActive(wins >= c_GreatFlames);
        foreach (SceneObject effect in m_WinCountFX) effect.SetActive(gained);
        if (!gained) return;
        Opening.After(m_ChangeNumDelayTime, RefreshWinCountNum);
        // The special clips need a single step onto the limit, 3 to 4 or 6 to 7. A jump from 2 to
        // 4 plays the plain one, though the flames are lit.
        m_WinAnim.Play((shownBefore, wins) switch
        {
            (c_FirstFlames - 1, c_FirstFlames) => "ArenaFX 1",
            (c_GreatFlames - 1, c_GreatFlames) => "ArenaFX 2",
            _ => "ArenaFX",
        });
    }

    ExampleState Example(string name, int wins, int losses) => new(name, () =>
    {
        // Writes into the held info itself, which must be loaded by now. The run counts as ended
        // only if the losses equal its maxLostCount.
        HttpResponseSingleArenaInfo run = MySingleArenaInfo!;
        (run.winCount, run.lostCount, run.matchEndStatus) = (wins, losses, losses == run.maxLostCount ? 1 : 0);
        RefreshUI();
    })
    { MadeUp = true };
}
