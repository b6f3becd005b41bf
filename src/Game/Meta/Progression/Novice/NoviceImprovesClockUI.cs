using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>Keys for clocking in day after day, and more for a week without a gap.</summary>
public class NoviceImprovesClockUI : UIEventListener, IExample
{
    /// <summary>Clock in, claim the award for all days, make up for the missed ones, done so far.</summary>
    public enum Offer { SignToday, Final, Missed, Done }

    public SceneObject m_Days;
    public NoviceImprovesClockUIItemTemplate m_Day;

    public UIState<Offer> m_ButtonState;
    public SceneObject m_Received;
    public Text m_FinalCount;

    string IExample.Event => nameof(OpenModuleType.NoviceImprovesLogin);

    IEnumerable<ExampleState> IExample.States =>
    [
        new("missed", () => ShowDays(3, [Novice.Claimed, Novice.Missed, Novice.Claimed, Novice.Claimed])) { MadeUp = true },
        new("final", () => ShowDays(6, [.. Enumerable.Repeat(Novice.Claimed, 7), Novice.Claimable])) { MadeUp = true },
    ];

    public override void OnEnterUI(int param)
    {
        Opening.Listen(ref OnNoviceClockInfoChanged, UpdateUI);
        Opening.Follow(ref OverDayChecker.OnOverDay, Fetch);
    }

    public override void OnExitUI() => ModuleStatusTip.Inst?.RefreshStatus();

    public void UpdateUI()
    {
        if (NoviceClockInfo is not { items: [.. var days, var final] } info) return;
        m_Days.Fill(m_Day, [.. Enumerable.Range(0, days.Length)], static (row, index) => row.SetInfo(index));
        if (final.state == Novice.Claimable) m_ButtonState.State = Offer.Final;
        else if (days.ElementAtOrDefault(info.currentDay)?.state == Novice.Claimable) m_ButtonState.State = Offer.SignToday;
        // Each of these has its own button.
        else m_ButtonState.State = Array.Exists(days, static day => day.state == Novice.Missed) ? Offer.Missed : Offer.Done;
        m_Received.SetActive(final.state == Novice.Claimed);
        m_FinalCount.Value = $"x{final.award}";
        // Who has no day to sign can't be shown how, and must not wait for the rest of the page.
        if (m_ButtonState.State != Offer.SignToday) NoviceImprovesLoginUI.Advance(GuideType.NoviceImprovesStep5);
    }

    public void Sign()
    {
        NoviceImprovesLoginUI.Advance(GuideType.NoviceImprovesStep5);
        if (NoviceClockInfo is { } info) Opening.Claim(Novice.Award.ClockIn, info.currentDay, Fetch);
    }

    /// <summary>Claims the final award.</summary>
    public void Repair()
    {
        if (NoviceClockInfo is { } info) Opening.Claim(Novice.Award.ClockIn, info.items.Length - 1, Fetch);
    }

    static void Fetch() => ReqNoviceClockInfo();

    void ShowDays(int today, int[] states)
    {
        NoviceClockInfo!.currentDay = today;
        foreach ((NoviceExtraAward day, int state) in NoviceClockInfo.items.Zip(states)) day.state = state;
        UpdateUI();
    }
}

/// <summary>One day of the clock-in.</summary>
public class NoviceImprovesClockUIItemTemplate : Component
{
    public Text m_Day, m_Count, m_Cost;
    public SceneObject m_Signed, m_Repair, m_Today;

    int m_Index = -1;

    public void SetInfo(int index)
    {
        m_Index = index;
        UpdateUI();
    }

    public void UpdateUI()
    {
        if (NoviceClockInfo is not { } info || info.items.ElementAtOrDefault(m_Index) is not { } day) return;
        m_Day.Value = m_Index == 0 ? StringUtility.Format(Localization.NoviceFirstDay, 1) : StringUtility.Format(Localization.NoviceDaysInARow, m_Index + 1);
        (m_Count.Value, m_Cost.Value) = ($"x{day.award}", $"x{info.cost}");
        m_Signed.SetActive(day.state == Novice.Claimed);
        m_Repair.SetActive(day.state == Novice.Missed);
        m_Today.SetActive(day.state == Novice.Claimable);
    }

    /// <summary>Buys this missed day. Its mark tells of the keys.</summary>
    public void Repair()
    {
        if (NoviceClockInfo is not { } info || !ConfirmCtrl.IsDiamondEnough(PlayerInfo?.diamonds ?? 0, info.cost)) return;
        UIScope shown = Owner.GetAbove<NoviceImprovesClockUI>()!.Opening;
        shown.Claim(give => NoviceReceiveExtraAward(m_Index, (int)Novice.Award.ClockIn, answer =>
        {
            give([]);
            ReqNoviceClockInfo(shown.Present(answer.items ?? []).AllShown);
        }));
    }
}
