/*
 * Fills a tab page from two parallel row sets, one for the buttons and one for the pages. SetItems
 * hands each set to its UITemplateInitiator and marks both sides as pending. The initiators make
 * their copies later and report through OnItemsChanged; the second report lets CheckTabPageChange
 * join button and page by position and register the tabs.
 */
using Game;

namespace LightUI;

/// <summary>Builds the tabs of the <see cref="UITabPage"/> on its object from data: a data-bound button and a data-bound page for each.</summary>
public class UIDataTabPage : UIEventListener
{
    public enum EnterMode { ResetContentPosition, KeepState }

    public UITemplateInitiator m_ButtonInitiator, m_PageInitiator;

    /// <summary>Goes back to its start together with the selection.</summary>
    public ScrollRect? m_ScrollRect;
    public EnterMode m_EnterMode;

    UITabPage? m_TabPage;
    bool m_ButtonsDirty, m_PagesDirty;

    public UITabPage TabPage
    {
        get
        {
            Initialize();
            return m_TabPage!;
        }
    }

    public void Initialize()
    {
        // Once the tab page is found, later calls stop here, so each handler is added a single
        // time.
        if (m_TabPage != null) return;
        m_TabPage = Owner.Get<UITabPage>();
        m_ButtonInitiator.OnItemsChanged.Add(OnButtonsChanged);
        m_PageInitiator.OnItemsChanged.Add(OnPagesChanged);
    }

    public void SetItems(CommonDataCollection.ArrayWrapper buttons, CommonDataCollection.ArrayWrapper pages)
    {
        // Unequal sets are refused before anything is touched, so the present tabs stay.
        if (buttons.Count != pages.Count)
        {
            Debugger.LogError($"The size of tab buttons and pages is not the same, buttons:{buttons.Count}, pages:{pages.Count}");
            return;
        }
        Initialize();
        (m_ButtonInitiator.Args, m_PageInitiator.Args) = (buttons.Target, pages.Target);
        m_ButtonsDirty = m_PagesDirty = true;
    }

    public void OnButtonsChanged()
    {
        m_ButtonsDirty = false;
        CheckTabPageChange();
    }

    public void OnPagesChanged()
    {
        m_PagesDirty = false;
        CheckTabPageChange();
    }

    /// <summary>Pairs buttons and pages, once both are there.</summary>
    public void CheckTabPageChange()
    {
        // Joining after the first report would pair new buttons with the pages of the previous
        // data.
        if (m_ButtonsDirty || m_PagesDirty) return;
        TabPage.m_Buttons.Clear();
        foreach ((UIDataBinder row, UIDataBinder page) in m_ButtonInitiator.Items.Zip(m_PageInitiator.Items))
        {
            // A row without a tab button is skipped together with its page, so later pairs keep
            // their match.
            if (row.Owner.GetBelow<UITabButton>(inactiveToo: true) is not { } button) continue;
            button.m_TabContent = page.Owner;
            TabPage.AddTab(button);
        }
        TabPage.UpdateSelectionState();
    }

    public void ResetContentPosition()
    {
        UITweenManager? tweens = UILobby.Current?.TweenManager;
        // Tweens are off only while the tab is switched, so it jumps; each push needs its pop.
        tweens?.PushDisableTweening(true);
        TabPage.SetSelectedTabIndex(TabPage.m_DefaultTabIndex);
        tweens?.PopDisableTweening();
        // Only the scrolling axis is zeroed: a horizontal list at (-240, 15) goes to (0, 15).
        if (m_ScrollRect?.Content is { } content) content.AnchoredPosition = content.AnchoredPosition.WithElement(m_ScrollRect.Horizontal ? 0 : 1, 0);
    }

    public override void OnEnterUI(int param)
    {
        if (m_EnterMode == EnterMode.ResetContentPosition) ResetContentPosition();
    }
}
