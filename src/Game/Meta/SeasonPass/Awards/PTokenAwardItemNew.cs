using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>A level on the track of the season pass: its free award, its number on the rail, and its paid awards. It claims them.</summary>
public class PTokenAwardItemNew : Component
{
    /// <summary>The level of the last claim, for its receipt.</summary>
    [PerLogin] public static int AwardLevel;

    /// <summary>What stands for the free award while that is hidden.</summary>
    public enum Stand { Parcel, Taken, None }
    public enum Step { Ahead, Reached }
    public enum Rail { None, Ahead, Reached }

    /// <summary>A level that gives a skin has a ground of its own.</summary>
    public enum Ground { Plain, Skin }

    public Text m_LevelTxt;
    public DropItemUI m_NomalItem;
    public SceneObject m_NormalAwardRedPoint, m_Brackets, m_ItemPayContent;
    public PTokenAwardPayItemNew m_PayItem;

    public UIState<Stand> m_NormalState;
    public UIState<Step> m_LevelState;

    /// <summary>The halves of the rail, before and behind the level's number.</summary>
    public UIState<Rail> m_LevelProgress1State, m_LevelProgress2State;
    public UIState<Ground> m_LevelBgState;

    /// <summary>The free award of the level so far ahead is shown already.</summary>
    public int m_AdvanceShowNormalAwardLvl = 1;

    public PTokenAwardTableInfoNew? ConfigInfo { get; private set; }

    protected override void OnEnabled() => this.WhileShown().Listen(ref PTokenAwardPayItemNew.OnSelectPayAwardItem, ShowNormalAward);

    public void SetData(PTokenAwardTableInfoNew level, int qualityFiltering)
    {
        ConfigInfo = level;
        int mine = PTokenAwardTableInfoNew.MyLevel();
        int[] shown = [.. level.Shown(qualityFiltering)];
        Owner.SizeDelta = Owner.SizeDelta with { X = shown.Length * PTokenAwardPanelNew.PayItemW };
        m_ItemPayContent.Fill(m_PayItem, shown, (cell, index) => cell.SetData(level, index, this));
        m_Brackets.SetActive(shown.Length > 1);
        m_LevelTxt.Value = NumberText.Of(level.Level);
        m_LevelBgState.State = Array.Exists(shown, index => level.PayItem(index)?.Type == DropItemType.Skin) ? Ground.Skin : Ground.Plain;
        m_LevelState.State = mine >= level.Level ? Step.Reached : Step.Ahead;
        m_LevelProgress1State.State = level.Level < 2 ? Rail.None : mine < level.Level ? Rail.Ahead : Rail.Reached;
        m_LevelProgress2State.State = level.IsLast ? Rail.None : level.Level < mine ? Rail.Reached : Rail.Ahead;
        if (level.Award.itemID > 0) m_NomalItem.SetInfo(level.Award);
        ShowNormalAward();
    }

    /// <summary>One that can't be claimed shows what it is.</summary>
    public void ReceivePTokenNormalAward()
    {
        if (ConfigInfo is not { } level) return;
        if (ReceivedNormalAwardStateNew(level.Level) == AwardClaimable) Receive(level.Level, 0);
        else ItemPreviewButton.Preview(level.Award.itemID);
    }

    public void ReceivePTokenPayAward(int dropID) => Receive(ConfigInfo!.Level, dropID);

    void ShowNormalAward()
    {
        if (ConfigInfo is not { } level) return;
        int state = ReceivedNormalAwardStateNew(level.Level);
        bool exists = level.Award.itemID > 0, next = level.Level - PTokenAwardTableInfoNew.MyLevel() == m_AdvanceShowNormalAwardLvl;
        bool selected = level == PTokenAwardPayItemNew.CurrPayAwardConfigDataItem;
        bool shown = exists && state != AwardReceived && (state == AwardClaimable || next || selected);
        m_NomalItem.Owner.SetActive(shown);
        m_NormalAwardRedPoint.SetActive(state == AwardClaimable);
        m_NormalState.State = shown || !exists ? Stand.None : state == AwardReceived ? Stand.Taken : Stand.Parcel;
    }

    /// <summary>Item 0 is the free award. The cell may show another level by the time of the answer.</summary>
    static void Receive(int level, int itemId) =>
        PTokenPanelNew.Inst?.Opening.OnceForPlayer(new HttpRequestReceivePTokenNew { level = level, itemId = itemId }, answer =>
        {
            ShowReceipt(level, answer.items ?? []);
            PTokenReceipt.Refresh();
            if (MyPTokenInfosNew is not { } pass) return;
            if (itemId == 0) pass.norRecv = [.. pass.norRecv ?? [], level];
            else pass.speRecv = [.. pass.speRecv ?? [], new PTokenRecv { lvl = level, dropId = itemId }];
            OnPTokenRedPointChangedNew.Raise();
            OnPTokenInfosChangedNew.Raise();
        });

    static void ShowReceipt(int level, ItemInfo[] items)
    {
        AwardLevel = level;
        (ConfirmType type, object data) = PTokenOffers.IsOfferedAt(level) ? (ConfirmType.PTokenBuyPromptUINew2, new List<ItemInfo>(items))
            : items is [{ } only] ? (ConfirmType.PTokenBuyPromptUINew, only)
            : (ConfirmType.PTokenBatchBuyPromptUINew, (object)new HttpResponseBatchReceiveLvlRewardNew { rewards = items });
        ConfirmCtrl.Inst.ShowConfirmUI(type, data, null, null);
    }
}
