using System.Collections;

namespace Game;

/// <summary>The lobby's menu. What has no room in its first row stands in the next.</summary>
public class LobbyMenu : Component
{
    public SceneObject m_Group1, m_NextGroup;
    public SceneObject? m_Suggestion, m_CommunityBtn;

    /// <summary>The entries of the first row.</summary>
    public int hSliderValue = 4;

    protected override void OnStart()
    {
        m_CommunityBtn?.SetActive(false);
        m_Suggestion?.SetActive(false);
    }

    protected override void OnEnabled()
    {
        ModuleStatusTip.OnModuleStatusRefreshed += Arrange;
        Arrange();
    }

    protected override void OnDisabled() => ModuleStatusTip.OnModuleStatusRefreshed -= Arrange;

    void Arrange()
    {
        this.StopRoutines();
        this.StartRoutine(MoveEntries());
    }

    IEnumerator MoveEntries()
    {
        yield return Wait.Seconds(.05f);
        while (MoveOne()) yield return null;
        if (AndroidSDKAdapter.ChannelName == AndroidSDKAdapter.OppoChannel) m_CommunityBtn?.SetActive(LocalPlayerDatabase.Settings?.isShowCommunityBtn == true);
    }

    bool MoveOne()
    {
        int shown = 0;
        foreach (SceneObject entry in m_Group1.Children)
            if (entry.ActiveSelf && entry.Get<LayoutElement>() is not { Ignore: true }) shown++;
        if (shown < hSliderValue && m_NextGroup.Children.Count > 0) Move(m_NextGroup.Children[0], m_Group1);
        else if (shown > hSliderValue) Move(m_Group1.Children[^1], m_NextGroup);
        else return false;
        return true;
    }

    static void Move(SceneObject entry, SceneObject group)
    {
        entry.SetParent(group, keepWorldPlacement: false);
        entry.Scale = Vector3.One;
    }
}
