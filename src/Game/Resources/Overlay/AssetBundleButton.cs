namespace Game;

/// <summary>Has the button on its object open a page or popup.</summary>
[Unused("For screens that are downloaded after the release.")]
public class AssetBundleButton : Component
{
    public DynamicPrefab? m_Prefab;

    /// <summary>Handed to what opens.</summary>
    public int m_DefaultParam;

    public void onClickBtn()
    {
        UILobby.Current?.Open(m_Prefab?.As<UILobbyElement>(), m_DefaultParam);
    }

    protected override void OnCreated()
    {
        if (m_Prefab != null) Owner.Get<Button>()?.Clicked.Add(onClickBtn);
    }
}
