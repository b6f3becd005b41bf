/*
 * Passes a click to its page, which in turn calls Select on its tabs; Select shows or hides the
 * content along with the button's own looks.
 */
namespace Game;

/// <summary>A tab, with the content that is shown while it is selected.</summary>
public class UITabButton : UISelectableButton
{
    public SceneObject? m_TabContent;
    [NonSerialized] public UITabPage? m_TabPage;

    public void Initialize(UITabPage page) => m_TabPage = page;

    public override void Select(bool select)
    {
        base.Select(select);
        if (!m_TabContent.Alive()) return;
        if (m_TabContent.Get<UITweenElement>() is { } tween && UILobby.Current is { } lobby) tween.SetActiveUI(lobby.TweenManager, select);
        else m_TabContent.SetActive(select);
    }

    public override void OnClicked()
    {
        // The page goes first, so listeners to onButtonClicked find the selection already changed.
        if (m_TabPage.Alive()) m_TabPage.OnTabButtonClicked(this);
        base.OnClicked();
    }
}
