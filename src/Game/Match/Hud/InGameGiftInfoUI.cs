using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>Tells at the start what the player's skin families bring in a match, and keeps the figures after that.</summary>
public class InGameGiftInfoUI : Component, IHudExample
{
    const float c_FadeIn = .2f, c_Stay = 2.2f, c_FadeOut = .4f;

    /// <summary>Seconds for which the match's start is shouted, in the same place where the window is low.</summary>
    const float c_Shout = 1.8f;

    /// <summary>Seconds after which a prop's first words are noticed.</summary>
    const float c_Look = .05f;

    /// <summary>A match with props explains each kind once, in the same place.</summary>
    public InGamePropsUI? m_Props;

    /// <summary>The lines for the first length and for eating.</summary>
    public SceneObject m_Enhance, m_Gift;
    public CanvasGroup m_SkillInfo;
    public SceneObject m_SkillIconsInfo, m_InitialLengthEnhanceIcon, m_EatIceCreamEnhanceIcon;

    string IHudExample.Match => "online";

    void IExample.ShowExample()
    {
        ResidenceAwardStatus = new() { receiveID = [.. LocalResources.ResidenceAwardTable.Select(static award => award.Id)] };
        Owner.SetActive(true);
        SetSkinGiftInfo();
        ShowGiftInfo();
    }

    protected override void OnStart()
    {
        if (GameRuntimeMP.WitnessMode || GameRuntimeMP.JackpotMode || GameRuntimeMP.ResponseStartGame?.buffs == PlayedMatch.NoBuffs)
            Owner.SetActive(false);
        else SetSkinGiftInfo();
        if (!Owner.Active) return;
        this.WhileShown().Listen(ref OnPlayerInfoChanged, () => this.DrawSoon(SetSkinGiftInfo));
        this.WhileShown().Listen(ref OnResidenceAwardStatusChanged, SetSkinGiftInfo);
        this.After(c_Shout, ShowGiftInfo);
    }

    void SetSkinGiftInfo()
    {
        ResidenceAwardInfo[] awards = [.. (ResidenceAwardStatus?.receiveID ?? []).Select(LocalResources.ResidenceAwardTable.Find).OfType<ResidenceAwardInfo>()];
        Show(ResidenceBonus.EnterLength, m_Enhance, m_InitialLengthEnhanceIcon, Localization.ResidenceEnhanceOne, "+{0}");
        Show(ResidenceBonus.Eating, m_Gift, m_EatIceCreamEnhanceIcon, Localization.ResidenceEnhanceThree, "+{0}%");
        if (awards.Length == 0) Owner.SetActive(false);

        void Show(ResidenceBonus kind, SceneObject line, SceneObject icon, string format, string kept)
        {
            int sum = awards.Where(award => award.Award == (int)kind).Sum(static award => award.AwardNum);
            line.SetActive(sum > 0);
            icon.SetActive(sum > 0);
            line.GetBelow<Text>(inactiveToo: true)!.Value = StringUtility.Format(format, sum);
            icon.GetBelow<Text>(inactiveToo: true)!.Value = StringUtility.Format(kept, sum);
        }
    }

    void ShowGiftInfo()
    {
        m_SkillIconsInfo.SetActive(false);
        m_SkillInfo.Owner.SetActive(true);
        this.Every(0, c_Look, GiveWay);
        Tween.Sequence(this).Append(m_SkillInfo.FadeTo(1, c_FadeIn)).Wait(c_Stay - c_FadeIn).Append(m_SkillInfo.FadeTo(0, c_FadeOut)).OnComplete(KeepFigures);
    }

    void GiveWay()
    {
        if (m_Props?.IsExplaining == true) KeepFigures();
    }

    void KeepFigures()
    {
        this.Cancel(GiveWay);
        m_SkillInfo.Owner.SetActive(false);
        m_SkillIconsInfo.SetActive(true);
    }
}
