namespace Game;

/// <summary>A page of help in pictures, which begins with its first each time.</summary>
public class GuidePageUI : UIEventListener
{
    public UIGuidePanel m_Panel;

    /// <summary>Whether it closes after its last picture is up to its template.</summary>
    public static GuidePageUI? Show(GuidePageUI template, bool closeAtBounds, VoidCallback? onClose)
    {
        GuidePageUI? page = UILobby.Show<GuidePageUI>(template.Owner);
        page?.Owner.Get<UIPage>()?.OnCloseOnce = onClose;
        return page;
    }

    public override void OnEnterUI(int param) => m_Panel.Rewind();
}

/// <summary>The help of the present season pass.</summary>
public class GuidePageUINew : GuidePageUI;
