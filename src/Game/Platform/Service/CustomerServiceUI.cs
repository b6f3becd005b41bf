namespace Game;

/// <summary>Says what the page of those who help players is for, and leads there.</summary>
public class CustomerServiceUI : Component
{
    public void OpenPage()
    {
        UILobby.Current?.GoBack();
        if (CustomerServiceIcon.m_CustomerServiceUrl is { Length: > 0 } page) PlatformUtility.OpenURL(page);
    }
}
