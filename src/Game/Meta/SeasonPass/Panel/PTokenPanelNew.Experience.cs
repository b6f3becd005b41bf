using System.Collections;
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

// Gains of experience wait in a queue, fill the bar, and end in one popup however many levels they bring.
public partial class PTokenPanelNew
{
    const float c_FlySeconds = 1.5f, c_LevelUpDelay = .6f, c_ExtraDelay = .5f;

    [PerLogin] static PTokenExpQueue ExpChangeQueue = new();
    [PerLogin] static bool s_FlyWaits, s_ExtraWaits;

    public PTokenExpBar m_ExpBar;

    /// <summary>Where experience lands.</summary>
    public SceneObject m_ExperienceBar;

    /// <summary>The experience that is kept for when the player has the rapid pass.</summary>
    public UINumberGrow m_ExclusiveExtraExp;
    public Animator m_ExtraExpIconEff;
    public AudioItem m_Diamond;

    /// <summary>The effects of bought experience, and of what a gain brings to the draw.</summary>
    public SceneObject m_PTokenPanel_GetExp, m_LuckyDraw_Trail, m_LuckyDraw_Trail_Panel;

    /// <summary>The next gain was bought.</summary>
    [NonSerialized] public bool m_BuyExp;

    bool m_ExpFly, m_ExpChange;

    /// <summary>The popup of a new level is owed.</summary>
    VoidCallback? m_TellLevel;

    /// <summary>Whether the page exists or not.</summary>
    /// <param name="exp">What the servers have granted.</param>
    /// <param name="extraExp">What they have kept for the rapid pass.</param>
    /// <param name="counted">The player's assets were refreshed after the gain, as they are by a payment.</param>
    public static void AddExpChangeQueue(int exp, int extraExp, bool counted = false)
    {
        ExpChangeQueue.Add(exp, counted);
        s_FlyWaits = true;
        s_ExtraWaits |= extraExp > 0;
        if (Inst is { } page) page.Cancel(page.ShowLvlChangeUI);
    }

    protected override void OnFrame()
    {
        if (s_ExtraWaits)
        {
            s_ExtraWaits = false;
            Opening.After(c_ExtraDelay, ExtraExpChange);
        }
        if (PTokenPanelInfosNew.IsPlayFlyEffect || PTokenPanelInfosNew.IsShowBoxEffect) return;
        if (s_FlyWaits && !m_ExpFly) ShowExpFly();
        if (m_ExpChange) return;
        if (!ExpChangeQueue.IsEmpty) this.StartRoutine(ShowExpChange());
        else if (m_TellLevel != null && IsOnTop && !this.IsWaiting(ShowLvlChangeUI))
            this.After(c_LevelUpDelay, ShowLvlChangeUI);
    }

    protected override void OnDisabled()
    {
        m_ExpChange = m_ExpFly = false;
        this.Cancel(ShowLvlChangeUI);
    }

    void RefreshLevelUI()
    {
        if (!m_ExpChange) m_ExpBar.Show(ExpChangeQueue.ShownExp);
        m_ExclusiveExtraExp.SetNumber(MyPTokenInfosNew?.extraExp ?? 0);
    }

    void ShowExpFly()
    {
        (s_FlyWaits, m_ExpFly) = (false, true);
        Opening.After(c_FlySeconds, () => m_ExpFly = false);
        SoundManager.PlayOnce(m_Diamond);
        if (m_BuyExp) m_PTokenPanel_GetExp.Copy(m_ExperienceBar);
        m_BuyExp = false;
    }

    IEnumerator ShowExpChange()
    {
        m_ExpChange = true;
        int from = ExpChangeQueue.Take(), to = ExpChangeQueue.ShownExp;
        OweLevel(from);
        m_ExpBar.Show(from);
        OnPTokenExpChangedNew.Raise();
        yield return Wait.Seconds(c_FlySeconds);
        yield return m_ExpBar.Grow(from, to);
        m_ExpChange = false;
        RefreshPTokenDrawActivityInfo(Opening.Guard(() =>
        {
            if (IsDuringActivity(Settings?.PTokenDrawTime)) m_LuckyDraw_Trail.Copy(m_LuckyDraw_Trail_Panel);
        }));
    }

    /// <summary>A new level that the bar has no time to show is told when the player is back, or when the page has gone.</summary>
    void SkipGrowth()
    {
        int shown = ExpChangeQueue.ShownExp;
        ExpChangeQueue.Flush();
        OweLevel(shown);
    }

    void OweLevel(int before)
    {
        UIScope opening = Opening;
        if (PTokenAwardTableInfoNew.MyLevel() > PTokenAwardTableInfoNew.LevelAt(before)) m_TellLevel ??= opening.Finally(() => TellLevel(opening));
    }

    void ShowLvlChangeUI() => m_TellLevel?.Invoke();

    void TellLevel(UIScope opening)
    {
        m_TellLevel = null;
        if (!opening.Ended) Show(opening.Guard(() => m_UITabPage.SetSelectedTabIndex(AwardTab)));
        else Presentation.OutsideMatch(static () => Show(static () =>
            JumpModuleManager.Inst?.RequestAndJump(OpenModuleType.PTokenPanelNew, null, null, AwardTab)));

        static void Show(VoidCallback toAwards) =>
            ConfirmCtrl.Inst.ShowConfirmUI(ConfirmType.PTokenLevelUpUI, PTokenAwardTableInfoNew.MyLevel(), toAwards, null);
    }

    void ExtraExpChange()
    {
        m_ExtraExpIconEff.Play("Gain");
        MyLobbyPTokenInfosNew?.extraExp = MyPTokenInfosNew?.extraExp ?? 0;
    }
}
