namespace Game;

/// <summary>Has a click on its object, which need not be a button, open a page or popup.</summary>
[Unused("For screens that are downloaded after the release.")]
public class AssetBundlEventTriggerListener : Component
{
    public DynamicPrefab? m_Prefab;

    public void onClickBtn() => UILobby.Current?.Open(m_Prefab?.As<UILobbyElement>());

    protected override void OnCreated()
    {
        if (m_Prefab != null) EventTriggerListener.Get(Owner).OnClickEvent.Add(onClickBtn);
    }
}
