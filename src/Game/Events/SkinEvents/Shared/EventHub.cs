using GameMessages;

namespace Game;

/// <summary>The page of an event with several tabs, of which only those are there whose part of the event runs.</summary>
public abstract class EventHub : UIEventListener
{
    public SceneObject m_Blocker;

    public UITabPage Tabs => Owner.Get<UITabPage>()!;

    public void ShowMask(bool flag) => m_Blocker.SetActive(flag);
    public void JumpPage(int index) => Tabs.SetSelectedTabIndex(index);

    /// <summary>Hands out items in the popup, or on a page of their own where they are many.</summary>
    protected static CommonRewardPopupUI? ShowItems(ItemInfo[] items, bool many, VoidCallback? onComplete)
    {
        CommonRewardPopupUI? popup = many ? MultiCommonRewardPopupUI.Show(null, onComplete) : CommonRewardPopupUI.Show(null, onComplete);
        foreach (ItemInfo item in items) popup?.AddDropItem(item);
        return popup;
    }

    protected bool HasTab(int index) => Tabs.m_Buttons.ElementAtOrDefault(index)?.Owner.ActiveSelf == true;

    protected void ShowTab(int index, bool shown, bool redPoint = false, string? title = null)
    {
        UITabButton button = Tabs.m_Buttons[index];
        button.Owner.SetActive(shown);
        button.Owner.Get<EventHubTab>()!.m_RedPoint.SetActive(redPoint);
        if (title == null) return;
        button.m_TextNormal?.Value = title;
        button.m_TextSelected?.Value = title;
    }

    /// <summary>A part of the event may end while its tab is open.</summary>
    protected void LeaveEndedTab()
    {
        if (!HasTab(Tabs.GetSelectedTabIndex())) JumpPage(0);
    }

    /// <summary>Shows a tab where the page is seen alone.</summary>
    protected ExampleState TabExample(string name, int index, string? stage = null) => new(name, () => JumpPage(index), stage);
}

public class EventHubTab : Component
{
    public SceneObject m_RedPoint;
}
