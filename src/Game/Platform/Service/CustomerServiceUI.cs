namespace Game;

/// <summary>Says what the page of those who help players is for, and leads there.</summary>
public class CustomerServiceUI : Component
{
    public void OpenPage()
    {
        UILobby.Current?.GoBack();
        PlatformUtility.OpenURL(CustomerServiceIcon.m_CustomerServiceUrl);
    }
}
