using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The bottle that drifts into the lobby now and then. It stands above its button, so that it still listens while that is hidden.</summary>
[OutlivesLogin]
public class BottleAdButton : Component, IExample
{
    const string c_Animated = "AdBottleAnimationShowed", c_Offered = "21";

    /// <summary>Visits to the lobby since the last bottle.</summary>
    public static int m_LobbyCount;

    /// <summary>When the last one was opened.</summary>
    public static double? m_LastTime;

    public UIPopup m_BottleUI;
    public SceneObject m_Button;
    public SceneObject? m_Eff;
    public Animator? m_Animation;

    bool m_BottleAnimationShowed;

    protected override void OnCreated()
    {
        m_LobbyCount++;
        m_BottleAnimationShowed = Store.Get(c_Animated, 0) == 1;
        SetShown(false);
    }

    protected override void OnEnabled() => this.WhileShown().Follow(ref OnBoxInfoChanged, OnBottleCntRefreshed);

    public void OnBottleCntRefreshed()
    {
        if (BoxListInfo == null || Settings == null || !AdSDKManager.Inst.AdEnabled) return;
        if (AdSDKManager.Inst.DEBUG_MODEL) SetShown(true);
        else if (Clock.Time - m_LastTime < Settings.BottleAdInterval) return;
        else if (BoxListInfo.bottleCntTdy < 1) Show(false, false);
        else if (m_BottleAnimationShowed) Show(true, false);
        else if (RandomTrue()) Show(true, true);
    }

    /// <summary>Never at the first visit, and not always at the third.</summary>
    public static bool RandomTrue() => m_LobbyCount >= 2 && (m_LobbyCount != 3 || Chance.Source.NextDouble() < .7);

    public void Show(bool show, bool animate)
    {
        bool locked = !(PlayerInfo?.publicInfo.grade > Settings?.adBottleUnlockGrade);
        if (locked) Store.Set(c_Animated, 0);
        SetShown(show && !locked);
        if (!show || locked) return;
        ReportClickEvent(c_Offered);
        m_Animation?.Enabled = animate;
        if (animate) Store.Set(c_Animated, 1);
    }

    public void OnBottleClicked() => UILobby.Show<BottleAdUI>(m_BottleUI.Owner)?.SetInfo(OnOpened);

    void OnOpened()
    {
        (m_LobbyCount, m_LastTime) = (0, Clock.Time);
        Store.Set(c_Animated, 0);
        SetShown(false);
        OnBottleCntRefreshed();
    }

    void SetShown(bool shown)
    {
        m_Button.SetActive(shown);
        m_Eff?.SetActive(shown);
    }

    void IExample.ShowExample() => SetShown(true);
}
