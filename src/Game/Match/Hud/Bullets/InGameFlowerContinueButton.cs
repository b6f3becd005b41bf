using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>Keeps sending flowers while the flower button beside it is held, for a player who no longer wants to be asked about their price.</summary>
public class InGameFlowerContinueButton : Component, IPointerDown, IPointerUp
{
    public float m_SendInterval = .2f;

    /// <summary>Seconds of holding before the first.</summary>
    public float m_Delay = 2;

    bool m_Sending;
    double m_StartTime;

    public void OnDown()
    {
        if (FlowerConfirmUI.IsFlowerAutoConfirm() && !m_Sending) (m_Sending, m_StartTime) = (true, Clock.RealTime);
    }

    public void OnUp() => m_Sending = false;

    void IPointerDown.OnPointerDown(PointerEvent pointer) => OnDown();
    void IPointerUp.OnPointerUp(PointerEvent pointer) => OnUp();

    protected override void OnEnabled() => this.WhileShown().Every(0, Math.Max(m_SendInterval, Settings?.flowerContinueInterval ?? 0), TrySend);
    protected override void OnDisabled() => OnUp();

    void TrySend()
    {
        if (!m_Sending || Clock.RealTime - m_StartTime <= m_Delay) return;
        m_Sending = PlayerInfo?.gold >= FlowerButton.Price;
        if (m_Sending) Owner.Get<FlowerButton>()!.OnClicked();
        else UILobby.Current?.ShowTips(StringUtility.Format(Localization.TipsNoEnoughMoney, Localization.Coin));
    }
}
