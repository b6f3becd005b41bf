using GameMessages;

namespace Game;

/// <summary>Base of the popups that list what the player has won in a draw.</summary>
public abstract class WonItemsUI : UIEventListener
{
    public SceneObject m_MyAwardDataView, m_Empty;
    public DropItemUI m_Item;

    public override void OnEnterUI(int param)
    {
        m_MyAwardDataView.Fill(m_Item, 0);
        m_Empty.SetActive(false);
    }

    public void SetData(ItemInfo[]? infos) => m_Empty.SetActive(m_MyAwardDataView.Fill(m_Item, infos).Count == 0);

    protected static T? Open<T>(T template, VoidCallback? onClose) where T : WonItemsUI
    {
        T? popup = UILobby.Show<T>(template.Owner);
        popup?.Owner.Get<UIPopup>()!.OnCloseOnce += onClose;
        return popup;
    }
}
