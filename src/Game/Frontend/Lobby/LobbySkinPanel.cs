namespace Game;

/// <summary>The player's snake as it is dressed now, in the middle of the lobby.</summary>
public class LobbySkinPanel : UIEventListener
{
    static LobbySkinPanel? s_Instance;
    public static LobbySkinPanel? Instance => s_Instance.IfAlive();

    /// <summary>Why the wardrobe wants attention.</summary>
    public UIStateItem? m_GarderobeStateItem;
    public int m_GarderobeRedPointState => m_GarderobeStateItem?.State ?? 0;

    public void MarkDirty() { }
    public void RefreshRedPoint() { }
    public void OnClickSkinBtn(bool forceToMySkin) { }

    protected override void OnCreated() => s_Instance = this;
}
