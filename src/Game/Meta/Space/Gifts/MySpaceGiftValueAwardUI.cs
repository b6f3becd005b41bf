/*
 * Lists the awards of one type and lets the player take the one that is due. OnEnterUI makes the
 * rows from the table and ties the page request to OnGiftAwardPageItemChanged; the answer then
 * gives each row its state through StateOf. A press on a row goes up to Receive, which claims the
 * award and raises that same event, so the states are drawn from a new answer and not changed on
 * the spot.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The awards for the levels of giving, or of charm.</summary>
public class MySpaceGiftValueAwardUI : UIEventListener, IExample
{
    public enum LockState { Lock, NeedParam, ReceivwBtn, Received }

    public GiftValueType m_AwardType;
    public MySpaceGiftAwardItem m_GiftAwardItemTemp;
    public SceneObject m_Content;
    public Text m_TotalValueText, m_AreaText, m_AreaRank, m_GlobalRank;

    List<MySpaceGiftAwardItem> m_Items = [];

    IEnumerable<ExampleState> IExample.States =>
        [new("halfway", () => ResponseAwardPageInfo(new() { totalValue = 188, area = "浙江", areaRank = 7, globalRank = 61 })) { MadeUp = true }];

    /// <param name="award">The row's.</param>
    /// <param name="awardID">The one that can be taken now; below 1 there is none.</param>
    /// <param name="level">The player's.</param>
    public static LockState StateOf(GiftAwardTableInfo award, int awardID, int level)
    {
        // With awardID 5, award 4 is Received, 5 can be taken and 6 is locked. This counts on ids
        // that rise in the order in which the awards are taken.
        if (awardID >= 1) return award.Id < awardID ? LockState.Received : award.Id == awardID ? LockState.ReceivwBtn : LockState.Lock;
        // With nothing to take the level decides. At level 3 the rows that need 3 or less are
        // Received, the one that needs 4 is NeedParam and those above are locked.
        return award.NeedLevel <= level ? LockState.Received : award.NeedLevel == level + 1 ? LockState.NeedParam : LockState.Lock;
    }

    public override void OnEnterUI(int param)
    {
        // The rows must be there before an answer is, because ResponseAwardPageInfo only walks
        // through m_Items and makes none itself.
        m_Items = m_Content.Fill(m_GiftAwardItemTemp, LocalResources.GiftAwardTable.Where(row => row.Type == (int)m_AwardType), static (row, award) =>
            row.SetInfo(award));
        Opening.Follow(ref OnGiftAwardPageItemChanged, RequestAwardPageInfo);
    }

    public void Receive(GiftAwardTableInfo award) =>
        Opening.Claim(new HttpRequestReceiveGiftAward { type = award.Type, awardID = award.Id }, static answer => answer.items, static () =>
            OnGiftAwardPageItemChanged.Raise());

    void RequestAwardPageInfo() => Opening.Send(new HttpRequestGiftAwardPage { type = (int)m_AwardType }, ResponseAwardPageInfo);

    void ResponseAwardPageInfo(HttpResponseGiftAwardPage info)
    {
        m_TotalValueText.Value = $"{info.totalValue}";
        m_AreaText.Value = $"{info.area}：";
        m_AreaRank.Value = RankText(info.areaRank);
        m_GlobalRank.Value = RankText(info.globalRank);
        // The answer carries no level that is used here; it is worked out from the total value, by
        // the rule for this type of award.
        int level = GiftLevels.CaculateLevel(m_AwardType, info.totalValue);
        foreach (MySpaceGiftAwardItem row in m_Items) row.SetLockState(StateOf(row.Award, info.awardID, level));
    }

    /// <summary>
    /// Places count from 1, so 0 and anything below reads as not ranked.
    /// </summary>
    static string RankText(int rank) => rank < 1 ? Localization.NotInRank : $"{rank}";
}

public class MySpaceGiftAwardItem : Component
{
    public Image m_AwardIcon;
    public Text m_AwardName, m_NeedParam, m_CharmText;
    public UIState<MySpaceGiftValueAwardUI.LockState> m_State;

    /// <summary>A frame is shown around the player's own head.</summary>
    public RemoteTexture m_HeadIcon;
    public ShowVipInfo m_HeadBox;

    public GiftAwardTableInfo Award { get; private set; } = new();

    public void SetInfo(GiftAwardTableInfo info)
    {
        Award = info;
        m_AwardIcon.Sprite = SpriteSource.Inst.FindSprite(info.Icon);
        (m_AwardName.Value, m_NeedParam.Value, m_CharmText.Value) = (info.Name, $"{info.NeedParam}", $"{info.Charm}");
        // The state stays hidden until SetLockState, because rows are made before the answer that
        // decides it. Otherwise they would show a state that nobody has set.
        m_State.m_Widget.Owner.SetActive(false);
        // Only the first item of an award decides between icon and frame. An award without items
        // looks up id 0, and when nothing is found the plain icon is shown.
        DropItem? first = LocalResources.DropItemTable.Find(info.Awards.FirstOrDefault()?.itemID ?? 0);
        bool isFrame = first?.Type == DropItemType.IconBox;
        m_AwardIcon.Owner.SetActive(!isFrame);
        m_HeadIcon.Owner.SetActive(isFrame);
        if (!isFrame) return;
        m_HeadIcon.SetTexture(PlayerInfo?.publicInfo?.icon ?? "", null);
        // The item can't be null at this point, since isFrame is true only if its type could be
        // read.
        m_HeadBox.SetIconBox(first!.TypeId);
    }

    public void SetLockState(MySpaceGiftValueAwardUI.LockState state)
    {
        m_State.State = state;
        m_State.m_Widget.Owner.SetActive(true);
    }

    public void OnClickReceiveAward() => Owner.GetAbove<MySpaceGiftValueAwardUI>()?.Receive(Award);
}
