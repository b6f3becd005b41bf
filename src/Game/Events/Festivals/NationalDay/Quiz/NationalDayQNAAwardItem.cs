/*
 * Draws the award of one day in the quiz's row and reports a click on it while the award can be
 * collected. The page sets the callback and the index before it calls SetData, which compares that
 * index with the selected day; OnClick hands the same index back.
 */
using GameMessages;

namespace Game;

/// <summary>The award of one day of the quiz.</summary>
public class NationalDayQNAAwardItem : Component
{
    public Text m_Day, m_CountTxt;
    public Image m_Icon, m_Progress;
    public SceneObject m_ProgressLayer, m_Mask, m_Tips, m_Effect;
    public DropItemTips m_UITips;

    [NonSerialized] public IntCallback? OnItemClickCallback;

    NationalDayQNA? mData;
    int m_Id;

    /// <summary>
    /// Keeps the index from 0 for the callback, and shows it from 1.
    /// </summary>
    public void SetIndex(int id) => m_Day.FillIn((m_Id = id) + 1);

    public void SetData(NationalDayQNA data, int currentDay, bool showTips)
    {
        mData = data;
        if (LocalResources.DropItemTable.Find(data.itemID) is not { } item) return;
        m_Icon.Sprite = SpriteSource.Inst.FindSprite(item.Icon);
        m_CountTxt.Value = data.itemCount >= 1 ? $"x{data.itemCount}" : "";
        m_UITips.Init(item.Id, 0);

        bool received = data.state == NationalDaySignPageUI.Received;
        m_Mask.SetActive(received);
        m_Tips.SetActive(showTips);
        m_Effect.SetActive(data.state == NationalDaySignPageUI.Receivable);
        // The bar belongs to a day in progress: one with a right answer already, or the selected
        // one even at 0. A received award hides it.
        m_ProgressLayer.SetActive(!received && (data.nums > 0 || currentDay == m_Id));
        this.Animate(m_Progress.FillAmount, UIProgressBar.Share(data.nums, NationalDaySignPageUI.QuestionsADay), .2f, fill => m_Progress.FillAmount = fill);
    }

    public void OnClick()
    {
        if (mData?.state == NationalDaySignPageUI.Receivable) OnItemClickCallback?.Invoke(m_Id);
    }
}
