using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>Sends a player a flower for coins. Clicks that come while a request is under way are sent together in the next.</summary>
public class FlowerButton : QuickButton
{
    const int c_MostAtOnce = 100;

    /// <summary>Without it nobody is asked.</summary>
    public UIPopup? m_FlowerConfirmUI;

    /// <summary>Made at each click: a price that floats away.</summary>
    public SceneObject? m_CoinCost;
    public bool m_ShowOnSelfOrNPC;

    [NonSerialized] public VoidCallback? OnFlowerSent;
    [NonSerialized] public uint m_ID;
    [NonSerialized] public string m_ReceiverName = "";
    [NonSerialized] public bool m_IsNpc;

    int m_PreSendCount;
    bool m_Sending;

    public static int Price => Settings?.flowerCostCoin ?? 0;
    public bool IsMySelf => m_ID == 0 || LocalDataCenter.IsMyRoleID(m_ID);

    /// <summary>Clicks that were not sent yet were meant for the last receiver, and are dropped.</summary>
    public virtual void SetFlowerInfo(uint id, string name, bool npc)
    {
        if (id != m_ID) m_PreSendCount = 0;
        (m_ID, m_ReceiverName, m_IsNpc) = (id, name, npc);
    }

    public virtual void OnClicked()
    {
        if (IsMySelf) UILobby.Current?.ShowTips(Localization.TipsCannotSendFlowerToSelf);
        else if (m_IsNpc) UILobby.Current?.ShowTips(Localization.TipsCannotSendFlowerToOther);
        else if (!ConfirmCtrl.IsGoldEnough(PlayerInfo?.gold ?? 0, Price)) return;
        else if (m_FlowerConfirmUI != null && !FlowerConfirmUI.IsFlowerAutoConfirm())
        {
            (uint receiver, string name) = (m_ID, m_ReceiverName);
            UILobby.Show<FlowerConfirmUI>(m_FlowerConfirmUI.Owner)?.OnConfirmed = () =>
            {
                // The button may have passed to somebody else since.
                if (receiver == m_ID) PrepareSendFlower();
                else LocalPlayerDatabase.SendFlower(receiver, false, name, () => TellSent(name));
            };
        }
        else
        {
            this.ShowPaid(m_CoinCost, Owner, Price);
            PrepareSendFlower();
        }
    }

    /// <summary>One flower, without a question.</summary>
    public virtual void SendFlower() => LocalPlayerDatabase.SendFlower(m_ID, false, m_ReceiverName, OnSendFlowerSuccess);

    public void OnSendFlowerSuccess() => TellSent(m_ReceiverName);

    public void PrepareSendFlower()
    {
        m_PreSendCount++;
        if (!m_Sending) SendCollected();
    }

    protected override void OnCreated() => Owner.GetBelow<Button>(inactiveToo: true)?.Clicked.Add(OnClicked, this);

    void SendCollected()
    {
        // Each click was only held against the coins for one flower.
        if (Price > 0) m_PreSendCount = Math.Min(m_PreSendCount, (PlayerInfo?.gold ?? 0) / Price);
        (int count, string name) = (Math.Min(m_PreSendCount, c_MostAtOnce), m_ReceiverName);
        (m_PreSendCount, m_Sending) = (m_PreSendCount - count, count > 0);
        if (!m_Sending) return;
        LocalPlayerDatabase.SendFlower(m_ID, false, name, () =>
        {
            TellSent(name);
            SendCollected();
        }, count, () => (m_PreSendCount, m_Sending) = (0, false));
    }

    void TellSent(string name)
    {
        UILobby.Current?.ShowTips(StringUtility.Format(Localization.TipsFlowerSent, StringUtility.AsText(name)));
        OnFlowerSent.Raise();
    }
}
