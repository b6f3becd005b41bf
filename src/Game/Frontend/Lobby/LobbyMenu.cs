using System.Collections;

namespace Game;

/// <summary>The lobby's menu, which unfolds below its button. What has no room in its first row stands in the next.</summary>
public class LobbyMenu : Component, IExample
{
    public enum Sign { Unfolded, Folded }

    const float c_UnfoldSeconds = .2f;

    static LobbyMenu? s_Unfolded;

    public SceneObject m_Group1, m_NextGroup;

    /// <summary>Lies behind the rows while they are unfolded; a press on it folds them.</summary>
    public SceneObject? m_Outside;

    /// <summary>The picture on the menu's button.</summary>
    public UIState<Sign>? m_Sign;
    public SceneObject? m_Suggestion, m_CommunityBtn;

    /// <summary>The entries of the first row.</summary>
    public int hSliderValue = 4;

    /// <summary>Banners wait meanwhile, since they would cover the entries.</summary>
    public static bool IsAnyUnfolded => s_Unfolded.IfAlive()?.IsUnfolded == true;

    public bool IsUnfolded => m_Group1.ActiveSelf;
    public bool HasNews => Array.Exists(Rows, static row => row.Children.Any(static entry => entry.ActiveSelf && entry.Get<IMenuEntry>() is { HasNews: true }));

    public void Toggle()
    {
        if (IsUnfolded) Fold();
        else Unfold();
    }

    public void Fold()
    {
        m_Sign?.State = Sign.Folded;
        m_Outside?.SetActive(false);
        foreach (SceneObject row in Rows)
        {
            Tweens.Kill(row);
            row.Scale = new(1, 0, 1);
            row.SetActive(false);
        }
    }

    void Unfold()
    {
        s_Unfolded = this;
        BroadcastPanel.Inst?.HideAll();
        m_Sign?.State = Sign.Unfolded;
        m_Outside?.SetActive(true);
        foreach (SceneObject row in Rows)
        {
            row.SetActive(true);
            row.ScaleTo(1, c_UnfoldSeconds).Ease(Ease.OutBack);
        }
        // Some entries learn only now that they are to hide.
        Arrange();
    }

    void IExample.ShowExample() => Unfold();

    SceneObject[] Rows => [m_Group1, m_NextGroup];

    protected override void OnCreated() => UILobby.OnUIEntered.Add(Fold);

    protected override void OnStart()
    {
        m_CommunityBtn?.SetActive(false);
        m_Suggestion?.SetActive(false);
    }

    protected override void OnEnabled() => this.WhileShown().Follow(ref ModuleStatusTip.OnModuleStatusRefreshed, Arrange);

    void Arrange()
    {
        this.StopRoutines();
        if (Running) this.StartRoutine(MoveEntries());
    }

    IEnumerator MoveEntries()
    {
        m_NextGroup.SetActive(IsUnfolded && CountShown(m_NextGroup) > 0);
        yield return Wait.Seconds(.05f);
        while (MoveOne()) yield return null;
        m_NextGroup.SetActive(IsUnfolded && CountShown(m_NextGroup) > 0);
        if (AndroidSDKAdapter.ChannelName == AndroidSDKAdapter.OppoChannel) m_CommunityBtn?.SetActive(LocalPlayerDatabase.Settings?.isShowCommunityBtn == true);
    }

    bool MoveOne()
    {
        int shown = CountShown(m_Group1);
        if (shown < hSliderValue && m_NextGroup.Children.Count > 0) Move(m_NextGroup.Children[0], m_Group1);
        else if (shown > hSliderValue) Move(m_Group1.Children[^1], m_NextGroup);
        else return false;
        return true;
    }

    static int CountShown(SceneObject row) => row.Children.Count(static entry => entry.ActiveSelf && entry.Get<LayoutElement>() is not { Ignore: true });

    static void Move(SceneObject entry, SceneObject group)
    {
        entry.SetParent(group, keepWorldPlacement: false);
        entry.Scale = Vector3.One;
    }
}
