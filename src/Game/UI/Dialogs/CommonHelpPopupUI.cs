namespace Game;

/// <summary>Explains something with a text of the help table.</summary>
public class CommonHelpPopupUI : Component, IExample
{
    public Text m_TileText, m_ContentText;
    public UIScrollRect m_ScrollView;
    public SceneObject m_ScrollBar;

    /// <summary>The panel is as high as its text needs, from here up to the template's own height.</summary>
    public float m_Lowest = 400;
    float m_Highest;

    /// <summary>For whoever opened it, when the player closes it by its own button.</summary>
    [NonSerialized] public VoidCallback? CompleteCallBack;

    /// <summary>Null, and nothing opens, where there is no such text.</summary>
    public static CommonHelpPopupUI? Show(CommonHelpPopupUI popup, int descriptionID, bool useScrollView, bool useScrollBar, VoidCallback? completeCallBack)
    {
        if (LocalResources.HelpDescriptionTable.Find(descriptionID) is not { } help)
        {
            Debugger.LogError("HelpDescription is not found.");
            return null;
        }
        if (UILobby.Show<CommonHelpPopupUI>(popup.Owner) is not { } shown) return null;
        shown.SetInfo(help);
        shown.CompleteCallBack = completeCallBack;
        shown.m_ScrollView.Vertical = useScrollView;
        shown.m_ScrollBar.SetActive(useScrollBar && shown.IsLong);
        return shown;
    }

    /// <summary>A text that fits needs no bar.</summary>
    bool IsLong => m_ScrollView.ContentSize > m_ScrollView.ViewSize + 1;

    public void CloseCallBack() => CompleteCallBack?.Invoke();

    protected override void OnCreated() => m_Highest = Owner.Size.Y;

    void SetInfo(HelpDescriptionTableInfo help)
    {
        (m_TileText.Value, m_ContentText.Value) = (help.Title, help.Description);
        float around = Owner.Size.Y - m_ScrollView.Owner.Size.Y;
        Owner.SizeDelta = Owner.SizeDelta with { Y = Math.Clamp(m_ContentText.Owner.Size.Y + around, m_Lowest, m_Highest) };
        m_ScrollView.VerticalNormalizedPosition = 1;
        m_ScrollBar.SetActive(IsLong);
    }

    void IExample.ShowExample() => SetInfo(LocalResources.HelpDescriptionTable[0]);
}
