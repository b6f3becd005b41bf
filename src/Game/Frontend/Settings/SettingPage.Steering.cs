/*
 * Keeps two preferences, the hand and the way of steering, in step with their controls.
 * ShowSteering, which UpdateSettings calls, carries the stored values to the controls;
 * OnHandSwitchChange and OnSwiperChange2 carry them back, save them and show a tip. Tab numbers
 * are positions in s_Styles, so its order has to match the tabs of m_SwiperTabPage.
 */
namespace Game;

// The hand, and how a finger steers.
public abstract partial class SettingPage
{
    /// <summary>By tab.</summary>
    static readonly SwiperInputType[] s_Styles = [SwiperInputType.FixSwiper, SwiperInputType.Swiper, SwiperInputType.Arrow];

    public UIToggleButton m_HandleSwitch;
    public UITabPage m_SwiperTabPage;

    /// <summary>Pictures of stick and boost button; the hand decides which of them is on which side.</summary>
    public SceneObject m_SwipeImage, m_AccelarateImage;

    // Before the tabs come alive, which select one by themselves.
    protected override void OnEnabled() => m_SwiperTabPage.m_DefaultTabIndex = Array.IndexOf(s_Styles, Settings.SwiperType);

    void ShowSteering()
    {
        Show(m_HandleSwitch, Settings.HandStatus);
        m_SwiperTabPage.SetSelectedTabIndex(Array.IndexOf(s_Styles, Settings.SwiperType));
        MirrorHand();
    }

    public void OnHandSwitchChange()
    {
        Change(ref Settings.HandStatus, m_HandleSwitch, Localization.HandSwitchLeft, Localization.HandSwitchRight);
        MirrorHand();
    }

    void MirrorHand()
    {
        float side = m_SwipeImage.AnchoredPosition.X;
        // Makes repeated calls harmless. With HandStatus true, a stick at -300 and a button at 280
        // move to 300 and -280; the next call finds 300 and leaves them there.
        if (Settings.HandStatus ? side >= 0 : side <= 0) return;
        foreach (SceneObject picture in new[] { m_SwipeImage, m_AccelarateImage })
            picture.AnchoredPosition = picture.AnchoredPosition with { X = -picture.AnchoredPosition.X };
    }

    public void OnSwiperChange() { }

    public void OnSwiperChange2()
    {
        int tab = m_SwiperTabPage.GetSelectedTabIndex();
        // The last test keeps a tab that ShowSteering selects from being saved and announced as a
        // change.
        if (tab < 0 || tab >= s_Styles.Length || s_Styles[tab] == Settings.SwiperType) return;
        Settings.SwiperType = s_Styles[tab];
        Settings.SavePlayerSettings();
        UILobby.Current?.ShowTips(Settings.SwiperType switch
        {
            SwiperInputType.FixSwiper => Localization.TipsFixSwiperOn,
            SwiperInputType.Swiper => Localization.TipsSwiperOn,
            _ => Localization.TipsSwiperOff,
        });
    }
}
