using GameMessages;

namespace Game;

/// <summary>The choice of the player's picture, and of the frame around it.</summary>
[PerLogin]
public class HeadPortraiPanel : UIEventListener, IExample
{
    public const int HeadIconTab = 0, HeadBoxTab = 1;

    /// <summary>The tab on which it opens next; -1 for none.</summary>
    public static int m_TryJumpIndex = -1;

    public SceneObject m_HeadBoxRedPoint;
    public UITabPage m_PanelPage;

    public static bool HasNewHeadBox => ModuleStatusTip.Inst?.GetRedPoint(ModuleType.NEW_HEAD_BOX, 0) == true;

    public override void OnEnterUI(int param)
    {
        Opening.Follow(ref ModuleStatusTip.OnModuleStatusRefreshed, UpdateRedPoint);
        if (HasNewHeadBox) m_PanelPage.SetSelectedTabIndex(HeadBoxTab);
        if (m_TryJumpIndex >= 1) m_PanelPage.SetSelectedTabIndex(m_TryJumpIndex);
        m_TryJumpIndex = -1;
    }

    void UpdateRedPoint() => m_HeadBoxRedPoint.SetActive(HasNewHeadBox);

    IEnumerable<ExampleState> IExample.States =>
        [new("frames", () => m_PanelPage.SetSelectedTabIndex(HeadBoxTab))];
}
