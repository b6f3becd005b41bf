namespace Game;

/// <summary>Leads who lacks diamonds to their store.</summary>
public class DiamondNotEnoughUI : Component
{
    public UIPage m_DiamondStoreUI;
    public UIPopup m_DiamondStoreUIPopup;

    public void OnGotoDiamondStore()
    {
        if (!PaymentUtility.CheckOpen() || UILobby.Current is not { } lobby) return;
        Owner.Get<UIPopup>()?.GoBack();
        // A page would hide the results of a match, or a room whose team is about to start.
        lobby.Open(JumpModuleManager.CanGoFromLobby ? m_DiamondStoreUI : m_DiamondStoreUIPopup);
    }
}
