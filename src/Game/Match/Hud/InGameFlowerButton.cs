using GameMessages;

namespace Game;

/// <summary>Sends a player a flower, in a match and after it. It hides itself where there is nobody to send one to.</summary>
public class InGameFlowerButton : FlowerButton
{
    /// <summary>The button gives one flower that costs nothing, and then goes.</summary>
    public bool m_CanSendFlowerFree;
    public bool m_ShowInCustomRoom;
    public Signal m_OnFlowerSentEvent = new();

    /// <summary>Once the day's free flowers are gone, the button sells them as any other does.</summary>
    bool IsFree => m_CanSendFlowerFree && LocalPlayerDatabase.Settings?.freeFlowers > 0;

    public override void SetFlowerInfo(uint id, string name, bool npc)
    {
        base.SetFlowerInfo(id, name, npc);
        Show((m_ShowOnSelfOrNPC || !IsMySelf && !npc) && (m_ShowInCustomRoom || !GameRuntimeMP.IsCustomRoom));
    }

    /// <summary>Free flowers are not for those who only watch.</summary>
    public void SetFlowerInfo(NameInfo player)
    {
        if (m_CanSendFlowerFree && GameRuntimeMP.WitnessMode) Show(false);
        else SetFlowerInfo(player.id, player.name ?? "", player.npc);
    }

    public override void OnClicked()
    {
        if (IsFree && !m_IsNpc && !IsMySelf) this.WhileShown().Once(SendFlower);
        else base.OnClicked();
    }

    public override void SendFlower() => LocalPlayerDatabase.SendFlower(m_ID, m_CanSendFlowerFree, m_ReceiverName, () =>
    {
        OnSendFlowerSuccess();
        if (m_CanSendFlowerFree)
        {
            m_CanSendFlowerFree = false;
            Owner.GetAbove<InGameSummaryUI>()?.OnSendFlowerSuccess();
            Owner.SetActive(false);
        }
        m_OnFlowerSentEvent.Raise();
    });

    /// <summary>Where a frame takes long, the results have counted this flower before they know whose it is.</summary>
    void Show(bool shown)
    {
        Owner.SetActive(shown);
        if (m_CanSendFlowerFree) Owner.GetAbove<InGameSummaryUI>()?.ShowFreeFlowers();
    }
}
