namespace Game;

/// <summary>The parts of the lovers' page, apart from its logic, so that a hot update can bring another.</summary>
public class DoubleSevenDayUI : Component
{
    public enum Frame { Take, Taken }

    public UIState<Frame> m_SendHeadBoxGift, m_ReceiveHeadBoxGift;
    public UIState<Stock> m_BuyButtonSt;

    public Image m_SendHeadBox, m_ReceiveHeadBox;
    public Button m_SendHeadBoxBtn, m_ReceiveHeadBoxBtn, m_GotoSendBtn, m_GotoReceiveBtn, m_BuyButton;
    public Text m_TimeText, m_LimitBuyText, m_BuyBtnPrice, m_BuyBtnOriPrice;
    public SceneObject m_GetSentGiftRedPoint, m_GetReceiveGiftRedPoint, m_AnimationObject, m_Rewards;
    public DropItemUI m_Reward;
}
