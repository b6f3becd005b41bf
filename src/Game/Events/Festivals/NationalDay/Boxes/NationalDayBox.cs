/*
 * Draws one box from its tier and passes a click on, with the box's index, to the callback the
 * page has set; it sends no request itself. The states are compared by order, so Ahead, Receivable
 * and Received must keep rising.
 */
using GameMessages;

namespace Game;

/// <summary>A gift box with its two thresholds.</summary>
public class NationalDayBox : Component
{
    public enum Lid { Shut, Open }

    public const int Ahead = 0, Receivable = 1, Received = 2;

    public UIState<Lid> m_BoxImg;
    public Animator m_Animations;
    public Text m_TotalTxt, m_MyTxt;
    public SceneObject m_Effect, m_Tips, m_Received;
    public UITipsDialogController m_TipControl;

    [NonSerialized] public IntCallback? mOnClick;

    int mIndex = -1;

    public void SetData(NationalDayGift data, int id, bool showTips)
    {
        mIndex = id;
        m_BoxImg.State = data.state > Receivable ? Lid.Open : Lid.Shut;
        // The effect stays on after receipt. State 1 gives a shut, shaking box with the effect,
        // state 2 an open one at rest with the effect and the received sign.
        m_Effect.SetActive(data.state > Ahead);
        m_Received.SetActive(data.state > Receivable);
        m_Tips.SetActive(showTips);
        m_Animations.Play(data.state == Receivable ? "Shake" : "Rest");
        (m_TotalTxt.Value, m_MyTxt.Value) = (StringUtility.FormatAmount(data.totalNum), StringUtility.FormatAmount(data.singleNum));
        m_TipControl.SetTips(string.Join(", \n", (data.items ?? [])
            .Select(static item => $"{LocalResources.DropItemTable.Find(item.itemID)?.Name} x{item.itemCount}")), "奖品内容");
    }

    public void Receive()
    {
        // The index is -1 until SetData has run, so an earlier click does nothing.
        if (mIndex >= 0) mOnClick?.Invoke(mIndex);
    }
}
