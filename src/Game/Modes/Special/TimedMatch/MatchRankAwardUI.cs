/*
 * Shows the awards of one stage at a time and how the player's chest in it stands. OnEnabled asks
 * for the data; ShowAwardData keeps it and picks the stage, and CheckData hands that stage's
 * values to ShowAward. ShowTypeAwrad changes the stage and draws from the same data. ReceiveAward
 * opens the chest that the last drawing left in currBoxId.
 */
using GameMessages;

namespace Game;

/// <summary>What the places of the timed match bring, in its preliminaries and in its final, and the player's own chest.</summary>
public class MatchRankAwardUI : UIEventListener, IExample
{
    const int c_Preliminary = 0, c_Final = 1;

    public BoxOpenUI m_BoxOpenUI;
    public SceneObject m_Content;
    public UIScrollRect m_Scrollview;
    public MatchRankAwardItemUI m_ItemTemplate;
    public Toggle PreliminaryBtn, FinalsyBtn;
    public SceneObject m_RedPonitPreliminary, m_RedPonitFinals;

    /// <summary>By stage.</summary>
    public UIStateItem m_TipsState;
    public SceneObject m_ReceiveBtn, m_NotReceiveBtn, m_ReceivedBtn;

    HttpResponseMatchAwardInfo? dataInfo;
    int currType = c_Final, currBoxId;

    string? IExample.Event => "TimedMatch";
    IEnumerable<ExampleState> IExample.States => [new("earned", static () => { }, "TimedMatch:2")];

    /// <summary>
    /// A negative index means no place, and a box id below 1 no chest to take. MatchCheckAward uses
    /// the same test, so its mark agrees with this page.
    /// </summary>
    public static bool Waits(int myRankIndex, int boxId) => myRankIndex >= 0 && boxId >= 1;
    public static void NotReceive() => UILobby.Current?.ShowTips(Localization.NotReceive);
    public static void Received() => UILobby.Current?.ShowTips(Localization.Lead);

    public void ShowAwardData(HttpResponseMatchAwardInfo info)
    {
        int now = UtcTimeStamp.Now;
        // The final is shown unless the player has no place in it and either has one in the
        // preliminaries or these are still running. With no place in either and the preliminaries
        // over, it is the final.
        bool preliminaries = LocalPlayerDatabase.MatchInfo is { } match && match.preStartDate <= now && now < match.preEndDate;
        (dataInfo, currType) = (info, info.finalsMyRankIndex < 0 && (info.myRankIndex >= 0 || preliminaries) ? c_Preliminary : c_Final);
        m_RedPonitPreliminary.SetActive(Waits(info.myRankIndex, info.boxId));
        m_RedPonitFinals.SetActive(Waits(info.finalsMyRankIndex, info.finalsBoxId));
        (currType == c_Final ? FinalsyBtn : PreliminaryBtn).IsOn = true;
        // Called directly, so the drawing does not depend on the toggle's reporting a change.
        CheckData();
    }

    public void ShowTypeAwrad(int type, bool chosen)
    {
        // A call for a tab that is switched off must not change the stage.
        if (!chosen) return;
        currType = type;
        CheckData();
    }

    public void CheckData()
    {
        m_TipsState.State = currType;
        if (dataInfo == null) return;
        if (currType == c_Final) ShowAward(dataInfo.finalsAwardInfos, dataInfo.finalsMyRankIndex, dataInfo.finalsBoxId);
        else ShowAward(dataInfo.awardInfos, dataInfo.myRankIndex, dataInfo.boxId);
    }

    public void ShowAward(MatchAwardItemInfo[] awardInfos, int myRankIndex, int boxId)
    {
        currBoxId = boxId;
        m_Content.Fill(m_ItemTemplate, awardInfos.Index(), (row, band) => row.showItemData(band.Item, band.Index == myRankIndex, band.Index));
        // Without a place the index is negative, and the list goes to its first band.
        m_Scrollview.ScrollToItem(Math.Max(myRankIndex, 0), tween: true);
        // Just one of the three buttons shows: no place, a place with a chest, or a place whose
        // box id is below 1.
        m_NotReceiveBtn.SetActive(myRankIndex < 0);
        m_ReceiveBtn.SetActive(Waits(myRankIndex, boxId));
        m_ReceivedBtn.SetActive(myRankIndex >= 0 && boxId < 1);
    }

    public void ReceiveAward() =>
        Opening.Once(() => BoxOpenUI.OpenBoxByTypeID(m_BoxOpenUI, currBoxId, currType == c_Final ? BoxType.FINALMatch : BoxType.Match, null));

    protected override void OnStart() => LocalPlayerDatabase.RefreshRewardAddress();

    protected override void OnEnabled()
    {
        // Hidden until the answer comes, so that no button from an earlier showing can be pressed
        // in the meantime.
        foreach (SceneObject button in (SceneObject[])[m_ReceiveBtn, m_NotReceiveBtn, m_ReceivedBtn]) button.SetActive(false);
        this.WhileShown().Send(new HttpRequestMatchAwardInfo(), ShowAwardData);
    }
}
