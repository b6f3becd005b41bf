using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>A paid award on the track of the season pass. One of them all is selected, whether it has a cell or not.</summary>
public class PTokenAwardPayItemNew : Component
{
    public enum PTokenAwarQuality { bule, purple, gold }

    /// <summary>How far the player has come with a paid award, numbered as the model does.</summary>
    public enum Reception { Ahead = AwardLocked, Claim = AwardClaimable, Taken = AwardReceived }

    /// <summary>Whether an award needs the pass, numbered as in the table.</summary>
    public enum Price { Paid, Free }

    [OutlivesLogin] public static VoidCallback? OnSelectPayAwardItem;

    /// <summary>The selected award: its level, its item and how many.</summary>
    [PerLogin] public static PTokenAwardTableInfoNew? CurrPayAwardConfigDataItem;
    [PerLogin] public static int ItemInfoId, ItemInfoCount;

    /// <summary>What rises when it is selected; the frame around it then, and the shade over it otherwise.</summary>
    public SceneObject m_Grid, m_Ash;
    public TweenAlpha m_Kuang;
    public UIStateImage m_UIStateQualityBg;
    public Text m_ItemName, m_ItemNum;
    public DropItemUI m_DItemUI;

    public UIState<Reception> m_ReceiveState;
    public UIState<Price> m_PayState;

    /// <summary>The glow, by the award's quality.</summary>
    public UIStateItem m_EffState;
    public PTokenAwardEffectUnLock m_EffectUnLock;

    /// <summary>The scale of a plain cell at rest, and that of a golden or selected one.</summary>
    public float m_Quality1 = .9f, m_Quality2 = 1;
    public Vector2 m_UnSelectedPos = new(0, -.5f), m_SelectedPos = new(0, 18);
    public float m_TweenTime = .1f;

    PTokenAwardTableInfoNew? m_ConfigData;
    PTokenAwardItemNew? m_PTokenAwardItem;
    ItemInfo m_ItemInfo = new();
    int m_Quality;
    Tween m_Rising;

    public PTokenAwardTableInfoNew? ConfigData => m_ConfigData;
    public ItemInfo ClickDropId => m_ItemInfo;

    bool IsSelected => m_ConfigData == CurrPayAwardConfigDataItem && m_ItemInfo.itemID == ItemInfoId;

    public static void Select(PTokenAwardTableInfoNew level, ItemInfo award)
    {
        (CurrPayAwardConfigDataItem, ItemInfoId, ItemInfoCount) = (level, award.itemID, award.itemCount);
        OnSelectPayAwardItem.Raise();
    }

    protected override void OnEnabled() => this.WhileShown().Listen(ref OnSelectPayAwardItem, OnAwardItemSelected);

    public void SetData(PTokenAwardTableInfoNew level, int index, PTokenAwardItemNew owner)
    {
        m_ConfigData = level;
        m_ItemInfo = level.PayAward[index];
        m_Quality = level.Quality.At(index);
        m_PTokenAwardItem = owner;
        var state = (Reception)level.PayState(index);
        var price = (Price)level.Free.At(index);
        m_DItemUI.SetInfo(m_ItemInfo);
        m_UIStateQualityBg.State = m_Quality;
        m_ReceiveState.State = state;
        m_EffState.State = state == Reception.Taken ? 0 : m_Quality;
        m_PayState.State = price;
        m_PayState.m_Widget.Owner.SetActive(state != Reception.Taken);
        m_ItemName.Value = level.NameStr.At(index) ?? "";
        m_ItemName.Owner.SetActive(state != Reception.Claim);
        m_ItemNum.Value = state == Reception.Taken ? "" : level.CountStr.At(index) ?? "";
        m_EffectUnLock.Owner.SetActive(price == Price.Paid && PTokenAwardTableInfoNew.MyLevel() >= level.Level);
        m_EffectUnLock.m_ShowDelay = PTokenPanelInfosNew.FlyEffectTime + 1;
        m_EffectUnLock.TryTriggerPlay();
        Rest();
    }

    public void OnSelected() => Select(m_ConfigData!, m_ItemInfo);
    public void ReceivePTokenPayAward() => m_PTokenAwardItem?.ReceivePTokenPayAward(m_ItemInfo.itemID);

    void OnAwardItemSelected()
    {
        if (!IsSelected)
        {
            Rest();
            return;
        }
        m_Kuang.Owner.SetActive(true);
        m_Ash.SetActive(false);
        m_Rising.Kill();
        m_Rising = Tween.Sequence(this).Append(m_Grid.ScaleTo(m_Quality2, m_TweenTime).Ease(Ease.Linear))
            .Join(m_Grid.MoveTo(m_SelectedPos, m_TweenTime).Ease(Ease.Linear));
    }

    void Rest()
    {
        bool selected = IsSelected;
        m_Rising.Kill();
        m_Grid.Scale = new(selected || m_Quality == (int)PTokenAwarQuality.gold ? m_Quality2 : m_Quality1);
        m_Grid.AnchoredPosition = selected ? m_SelectedPos : m_UnSelectedPos;
        m_Kuang.Owner.SetActive(selected);
        if (selected) m_Kuang.Finish();
        m_Ash.SetActive(!selected);
    }
}
