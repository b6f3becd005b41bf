namespace Game;

/// <summary>Has the button on its object open a page or popup.</summary>
public class AssetBundleButton : Component
{
    public DynamicPrefab? m_Prefab;

    /// <summary>Handed to what opens.</summary>
    public int m_DefaultParam;

    public void onClickBtn()
    {
        if (m_Prefab?.As<UIPage>() is { } page) UILobby.Current?.GoToPage(page, m_DefaultParam);
        else if (m_Prefab?.As<UIPopup>() is { } popup) UILobby.Current?.Popup(popup, m_DefaultParam);
    }

    protected override void OnCreated()
    {
        if (m_Prefab != null) Owner.Get<Button>()?.Clicked.Add(onClickBtn);
    }
}
