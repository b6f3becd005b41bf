namespace Game;

/// <summary>Leads to the customer service's chat, and to its page for letters where it has one.</summary>
public class CustomerServiceUI : UIEventListener
{
    public SceneObject m_Letter;

    public override void OnEnterUI(int param) => m_Letter.SetActive(CustomerServiceIcon.m_CustomerServiceUrl != "");

    public void OpenChat()
    {
        UILobby.Current?.GoBack();
        ZhiChiSdkAdapter.OpenChatView();
    }

    public void OpenPage()
    {
        UILobby.Current?.GoBack();
        PlatformUtility.OpenURL(CustomerServiceIcon.m_CustomerServiceUrl);
    }
}
