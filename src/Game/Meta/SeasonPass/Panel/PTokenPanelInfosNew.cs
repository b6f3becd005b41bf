using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>
/// The strip of the season pass's page with the level and what can be bought. It celebrates a purchase once: the new badge flies in,
/// the box opens, and the medals' bonus is announced.
/// </summary>
[PerLogin]
public class PTokenPanelInfosNew : UIEventListener
{
    /// <summary>Seconds of the badge's flight.</summary>
    public const float FlyEffectTime = 1.8f;

    /// <summary>The shield around the player's level, by the pass.</summary>
    public enum Shield { Plain, Gold, Rapid }
    public enum Caption { BuyLevels, Faster }

    /// <summary>The experience that is kept for the rapid pass.</summary>
    public enum Savings { Kept, TakenOut }
    public enum Chest { Closed, Open }

    const float c_Blink = .1f, c_BoxDelay = .5f, c_BoxSeconds = 2.6f;

    public static bool IsPlayFlyEffect, IsShowBoxEffect;

    public SceneObject m_Buys, m_BuyPtoken, m_BuyExp, m_GetExp, m_ExperienceBar, m_Box, m_BoxEffect, m_LevelObj;
    public UIState<Caption> m_BuyExp_BtnTxtState;
    public UIState<Savings> m_BoxNote;
    public UIState<Chest> m_BoxState;
    public UIState<Shield> m_LevelState;

    /// <summary>Of the pass, and of the rapid one.</summary>
    public SceneObject m_FlyEffect1, m_FlyEffect2;

    /// <summary>Keeps pointers from the page while an effect plays.</summary>
    public SceneObject m_MarkUI;

    int m_Type;

    public static Shield LevelState => HasRapidPass ? Shield.Rapid : HasPass ? Shield.Gold : Shield.Plain;

    static SeasonMark Badge => HasRapidPass ? SeasonMark.RapidBadge : SeasonMark.PassBadge;

    /// <summary>An effect that was cut short plays again next time.</summary>
    public override void OnExitUI() => EndEffects();

    public void ChangeType(int type)
    {
        if (type != m_Type)
        {
            Owner.SetActive(false);
            this.After(c_Blink, PayEff);
        }
        m_Type = type;
        RefreshUI();
    }

    public void PayEff() => Owner.SetActive(true);

    public void RefreshUI()
    {
        bool awards = m_Type == PTokenPanelNew.AwardTab, canRise = PTokenAwardTableInfoNew.MyLevelConfig() is { IsLast: false };
        m_Buys.SetActive(awards && !HasPass);
        m_ExperienceBar.SetActive(!awards || HasPass);
        m_BuyExp.SetActive(HasPass && canRise);
        m_BuyPtoken.SetActive(!HasPass);
        m_GetExp.SetActive(awards && canRise);
        m_Box.SetActive(!awards);
        m_BuyExp_BtnTxtState.State = HasRapidPass ? Caption.BuyLevels : Caption.Faster;
        m_BoxNote.State = HasRapidPass ? Savings.TakenOut : Savings.Kept;
        m_LevelState.State = LevelState;
        if (MyPTokenInfosNew == null || IsPlayFlyEffect || IsShowBoxEffect) return;

        if (!HasRapidPass) SeasonMark.RapidBadge.Clear();
        if (!HasPass)
        {
            SeasonMark.PassBadge.Clear();
            SeasonMark.BoxOpened.Clear();
        }
        m_BoxState.State = SeasonMark.BoxOpened.IsSet ? Chest.Open : Chest.Closed;
        if (HasPass && !Badge.IsSet) ShowPlayFlyEffect();
        else TryOpenBox();
    }

    public void PlayFlyEffectComplete()
    {
        Badge.Set();
        EndEffects();
        if (!TryOpenBox()) PTokenPersonBuffIcon.TryAnnounce();
    }

    void ShowPlayFlyEffect()
    {
        IsPlayFlyEffect = true;
        m_MarkUI.SetActive(true);
        m_LevelObj.SetActive(false);
        PTokenPanelNew.Inst?.m_AwardPanel.HidePreview();
        (HasRapidPass ? m_FlyEffect2 : m_FlyEffect1).SetActive(true);
    }

    bool TryOpenBox()
    {
        if (!HasPass || !m_Box.ActiveSelf || SeasonMark.BoxOpened.IsSet) return false;
        IsShowBoxEffect = true;
        m_MarkUI.SetActive(true);
        Opening.After(c_BoxDelay, OpenBox);
        return true;
    }

    void OpenBox()
    {
        if (!m_Box.Active)
        {
            EndEffects();
            return;
        }
        m_BoxState.State = Chest.Open;
        m_BoxEffect.SetActive(true);
        Opening.After(c_BoxSeconds, () =>
        {
            SeasonMark.BoxOpened.Set();
            EndEffects();
            PTokenPersonBuffIcon.TryAnnounce();
        });
    }

    void EndEffects()
    {
        IsPlayFlyEffect = IsShowBoxEffect = false;
        foreach (SceneObject effect in (SceneObject[])[m_FlyEffect1, m_FlyEffect2, m_BoxEffect, m_MarkUI]) effect.SetActive(false);
        m_LevelObj.SetActive(true);
        PTokenPanelNew.Inst?.m_AwardPanel.ShowPreview();
    }
}

/// <summary>On a badge that flies in; its clip calls this at the end.</summary>
public class FlyEffectEvent : Component
{
    public void PlayComplete() => PTokenPanelNew.Inst?.m_Infos.PlayFlyEffectComplete();
}
