/*
 * Draws a pack from two sources: its live status and number of players from the page's shared
 * answer, and its prices and contents from the local table. The tier reached, kept in m_zoomPos,
 * picks the price shown, the price charged and the product ID for money, so these arrays have to
 * run in step with peopleZoom. Joining and buying send a request and then ask the page above to
 * refresh. The new answer comes back through the page's callback or through a rebuilt list.
 */
using GameMessages;

namespace Game;

/// <summary>One pack of the group buy, with the way down through its prices.</summary>
public class GroupBuyItemTemplate : Component
{
    public enum PayType { NONE, MONEY, DIAMOND, GOLD }

    public enum ButtonState { Join, Bought, Joined, Buy }

    const int c_Join = 0, c_Buy = 1;

    public Text m_PackName, m_OriginPrice, m_Price, m_PeopleNumText, m_CanBuyTime;
    public SceneObject m_Contents;
    public DropItemUI m_ItemTemplate;
    public UIStateImage m_PriceMark1, m_PriceMark2;
    public UIState<ButtonState> m_ButtonState;
    public Image m_ProgressBar;

    /// <summary>Shares its width among a mark for each price but the first.</summary>
    public SceneObject m_MarkContainer;
    public GroupBuyMark m_Mark;

    /// <summary>For prices that are still ahead, and for those that are reached.</summary>
    public Color[] m_textColors;

    int m_ID = -1, m_zoomPos;
    GroupBuyPackInfo? m_PackInfo;

    /// <summary>The tier that so many players have reached, and how much of the way to the next.</summary>
    public static (int Tier, float Part) Reached(int[] peopleZoom, int joined)
    {
        // With thresholds 0, 100 and 300 and 150 players, the tier is 1 and the way on is 50 out
        // of 200. Below the first threshold FindLastIndex gives -1, which is raised to tier 0. At
        // the last tier the part is 0.
        int tier = Math.Max(0, Array.FindLastIndex(peopleZoom, least => joined >= least));
        return (tier, tier + 1 < peopleZoom.Length ? UIProgressBar.Share(joined - peopleZoom[tier], peopleZoom[tier + 1] - peopleZoom[tier]) : 0);
    }

    public void SetInfo(int ID)
    {
        m_ID = ID;
        RefreshContent();
    }

    public void RefreshContent()
    {
        if (GroupBuyActivityUI.GetGroupBuyPackInfo(m_ID) is not { } state) return;
        SetButton(state.status);
        // Kept for OnClickBuy, which does nothing while it is null.
        if ((m_PackInfo = LocalResources.GroupBuyPackInfoTable.Find(m_ID)) is not { } pack) return;
        m_PackName.Value = pack.name;
        m_Contents.Fill(m_ItemTemplate, LocalDataCenter.string2ItemInfos(pack.contents));

        (m_zoomPos, float part) = Reached(pack.peopleZoom, state.joinedNum);
        // payType counts from 1 and the marks from 0, so MONEY becomes 0, DIAMOND 1 and GOLD 2.
        // NONE is held at 0 as well.
        int currency = m_PriceMark1.State = m_PriceMark2.State = Math.Max(0, pack.payType - 1);
        (m_OriginPrice.Value, m_Price.Value) = (StringUtility.FormatAmount(pack.originPrice), StringUtility.FormatAmount(pack.zoom[m_zoomPos]));

        int marks = pack.zoom.Length - 1;
        // Mark i stands for price i + 1, since the first price has none. At tier 1, mark 0 takes
        // the colour for reached prices and the later ones the other.
        m_MarkContainer.Fill(m_Mark, Enumerable.Range(0, marks), (mark, i) => mark.SetInfo(currency, pack.zoom[i + 1], m_textColors[i < m_zoomPos ? 1 : 0]));
        // With three prices, tier 1 and a part of .25, the bar stands at 1.25 / 2 = .625. A pack
        // with a single price has no marks and gets a full bar instead of a division by zero.
        m_ProgressBar.FillAmount = marks > 0 ? (m_zoomPos + part) / marks : 1;
        // Tells how many players the next tier still needs, such as 300 - 150 = 150. After
        // joining, or at the last tier, it tells how many have joined.
        m_PeopleNumText.Value = GroupBuyActivityUI.IsJoining && m_zoomPos < marks
            ? StringUtility.Format(Localization.GroupBuyJoinLeft, StringUtility.FormatAmount(pack.peopleZoom[m_zoomPos + 1] - state.joinedNum))
            : StringUtility.Format(Localization.GroupBuyJoinedNum, StringUtility.FormatAmount(state.joinedNum));
    }

    public void OnClickJoin() => this.WhileShown().OnceForPlayer(new HttpRequestGroupBuyAct { id = m_ID, type = c_Join }, answer =>
    {
        if (answer.ret == 0) OnClickFinish();
    });

    public void OnClickBuy()
    {
        if (m_PackInfo is not { } pack) return;
        int price = pack.zoom[m_zoomPos];
        // The diamond and gold cases hold only if the balance covers the price. Otherwise no case
        // matches and no request is sent.
        switch ((PayType)pack.payType)
        {
            case PayType.MONEY:
                PaymentUtility.BuyPack(pack.paidId[m_zoomPos], LocalDataCenter.string2ItemInfos(pack.contents), () => this.IfAlive()?.OnClickFinish());
                break;
            case PayType.DIAMOND when ConfirmCtrl.IsDiamondEnough(LocalPlayerDatabase.PlayerInfo?.diamonds ?? 0, price):
            case PayType.GOLD when ConfirmCtrl.IsGoldEnough(LocalPlayerDatabase.PlayerInfo?.gold ?? 0, price):
                this.WhileShown().Claim(new HttpRequestGroupBuyAct { id = pack.Id, type = c_Buy }, answer =>
                {
                    if (answer.ret == 0 && pack.payType == (int)PayType.DIAMOND) DataAnalytics.Buy($"GroupBuy{pack.Id}", 1, price);
                    // A ret other than 0 hands on no awards, and spending is reported for diamonds
                    // but not for gold.
                    return answer.ret == 0 ? answer.awardList : null;
                }, OnClickFinish);
                break;
        }
    }

    protected override void OnEnabled() => this.WhileShown().Listen(ref GroupBuyActivityUI.OnGroupBuyInfoRefresh, RefreshContent);

    void SetButton(int status)
    {
        // The phase counts before the status: Joined reads as Joined while joining runs, but as
        // Bought once it is over.
        if (GroupBuyActivityUI.IsJoining) m_ButtonState.State = status == GroupBuyActivityUI.Joined ? ButtonState.Joined : ButtonState.Join;
        else m_ButtonState.State = status == GroupBuyActivityUI.CanBuy ? ButtonState.Buy : ButtonState.Bought;
        // A few seconds later, so that a sale that opens at midnight is not told for the day before.
        int opens = UtcTimeStamp.Now + (GroupBuyActivityUI.GroupBuyInfo?.joinRemainTime ?? 0) + 5;
        m_CanBuyTime.Value = StringUtility.Format(Localization.OpenBuy, UITimeText.FormatDate(opens, true));
    }

    void OnClickFinish() => Owner.GetAbove<GroupBuyActivityUI>()?.RefreshHttp();
}
