/*
 * Takes votes for two sides, shows the totals as numbers and bars, and claims the present. A click
 * only raises a local counter, which RefreshUI adds to the record's total for display. SendSelect
 * moves the counters into the record and sends them, every five seconds while the tab is shown and
 * again when it is disabled. The answer is merged into the record, and OnClothActivityChanged
 * tells the listeners.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>Cheering for one of two sides as often as the player likes, and a present for having done so.</summary>
public class FreeAwardClothActivityUI : ClothActivityTab
{
    public enum Present { Unvoted, Voted }
    public enum Receipt { Claim, Claimed }

    const int c_SideA = 1, c_SideB = 2, c_Received = 2;
    const float c_SendSeconds = 5;

    public UIState<Present> m_PageState;
    public UIState<Receipt> m_RecevieButotnState;
    public Image m_ABar, m_BBar;
    public Text m_ACount, m_BCount;
    public SceneObject m_PlusAFX, m_PlusBFX;

    /// <summary>Votes that are not sent yet. The record, which may be a new one at any time, doesn't hold them.</summary>
    int m_ASelectCount, m_BSelectCount;

    /// <summary>
    /// The cloth's type id is part of the key, so a vote in an event for one cloth doesn't count as
    /// a vote in an event for another.
    /// </summary>
    static string CLOTH_FREE_AWARD_SELECTED => "AwardSelect" + ClothActivity?.ClothTypeID;

    public override void RefreshUI()
    {
        if (ClothActivity?.freeAwardInfo is not { } info) return;
        (int a, int b) = (info.aSelectCount + m_ASelectCount, info.bSelectCount + m_BSelectCount);
        // The floor of 1 avoids a division by zero before the first vote, when both bars are
        // empty. With 30 and 10 votes the total is 40 and the bars fill to 0.75 and 0.25. Adding
        // as float keeps two large counts from overflowing an int.
        float total = Math.Max(1f, (float)a + b);
        bool hasVoted = !SeenOffers.IsUnseen(CLOTH_FREE_AWARD_SELECTED, info.time);
        m_PageState.State = hasVoted ? Present.Voted : Present.Unvoted;
        ShowEffect(hasVoted ? ClothActivityFX.AfterVote : ClothActivityFX.BeforeVote);
        (m_ACount.Value, m_BCount.Value) = (StringUtility.FormatAmount(a), StringUtility.FormatAmount(b));
        (m_ABar.FillAmount, m_BBar.FillAmount) = (a / total, b / total);
        m_RecevieButotnState.State = info.receiveStatus == c_Received ? Receipt.Claimed : Receipt.Claim;
        ShowBundle(ClothActivityUpUI.Rows(ClothActivityType.FreeAward).FirstOrDefault(), info.time);
    }

    public void OnSelectClicked(int select)
    {
        if (ClothActivity?.freeAwardInfo is not { } info) return;
        // RefreshUI reads this mark as having voted, so it has to be set before the redraw below.
        SeenOffers.MarkSeen(CLOTH_FREE_AWARD_SELECTED, info.time);
        if (select == c_SideA) Count(ref m_ASelectCount, m_PlusAFX, m_ACount);
        if (select == c_SideB) Count(ref m_BSelectCount, m_PlusBFX, m_BCount);
        TryRefreshUI();
    }

    public void OnGetAwardClicked() => Opening.Claim(new HttpRequestClothActivityFreeGiftReceive(), static answer => Given(answer.items));

    public void SendSelect()
    {
        if (ClothActivity?.freeAwardInfo is not { } info) return;
        Send(c_SideA, ref info.aSelectCount, ref m_ASelectCount);
        Send(c_SideB, ref info.bSelectCount, ref m_BSelectCount);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        this.WhileShown().Every(c_SendSeconds, c_SendSeconds, SendSelect);
    }

    protected override void OnDisabled() => SendSelect();

    static void Count(ref int unsent, SceneObject effect, Text counter)
    {
        unsent++;
        effect.Copy(counter.Owner);
    }

    /// <summary>
    /// Zeroes the unsent votes before the request goes out, so the next tick can't send them twice,
    /// and adds them to the record in the same step, so the sum on screen doesn't jump: 10 in the
    /// record and 3 unsent become 13 and 0.
    /// </summary>
    static void Send(int select, ref int total, ref int unsent)
    {
        (int count, unsent) = (unsent, 0);
        if (count == 0) return;
        total += count;
        GameHttpManager.Inst?.SendNoWait(new HttpRequestClothActivitySelect { select = select, count = count }, static answer =>
        {
            // Reads the record anew, as another may have taken its place while the request ran.
            // The larger count wins below: 13 here against 11 in the answer stays 13.
            if (ClothActivity?.freeAwardInfo is not { } info) return;
            // The answer knows nothing of the votes sent since.
            (info.aSelectCount, info.bSelectCount) = (Math.Max(info.aSelectCount, answer.aSelectCount), Math.Max(info.bSelectCount, answer.bSelectCount));
            OnClothActivityChanged.Raise();
        }, null);
    }
}
