/*
 * Fills one pendant cell with its icon, quality and owned marks, and passes clicks and hovers on
 * to callbacks set from outside. SetInfo leaves the cell passive, with tips, clicks and selection
 * off, so CanShowTips, CanClicked and Select take effect only when called after it.
 */
namespace Game;

/// <summary>A pendant of the group that is leaving.</summary>
public class PendantItemInfo : Component
{
    public Image m_Icon;

    public UIStateImage m_Quality;
    public SceneObject m_Selected, m_Owned, m_Gou;
    public Button m_Button;
    public UITipsCommonController m_Tips;

    [NonSerialized] public int ID, m_Index;
    [NonSerialized] public Action<int>? m_OnClicked;
    [NonSerialized] public Action<int, SceneObject>? m_OnShowTip;
    [NonSerialized] public Action? m_OnHideTip;

    public void SetInfo(int pendantID, int index)
    {
        (ID, m_Index) = (pendantID, index);
        // An unknown pendant stops here with ID and m_Index already changed, while the picture,
        // marks, tip handlers and switches keep what the cell had before.
        if (LocalResources.HangWidgetTable.Find(pendantID) is not { } tableInfo) return;
        (m_Icon.Sprite, m_Quality.State) = (SpriteSource.Inst.FindSprite(tableInfo.Icon), tableInfo.Quality);
        // One that is only lent can still be won and bought.
        m_Owned.SetActive(LocalPlayerDatabase.IsAbsolutePendantOwned(pendantID));
        m_Gou.SetActive(m_Owned.ActiveSelf);
        (m_Tips.onEnterCallBack, m_Tips.onExitCallBack) = (ShowTip, HideTip);
        CanShowTips(false);
        CanClicked(false);
        Select(false);
    }

    public void CanShowTips(bool can) => m_Tips.Enabled = can;
    public void CanClicked(bool can) => m_Button.Enabled = can;
    public void Select(bool selected) => m_Selected.SetActive(selected);

    public void OnClicked() => m_OnClicked?.Invoke(m_Index);
    public void ShowTip() => m_OnShowTip?.Invoke(ID, Owner);
    public void HideTip() => m_OnHideTip?.Invoke();
}
