using System.Collections;
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The lobby's plate for the special mode that is open now, with how long it still is today.</summary>
public class StartGameTips : UIEventListener
{
    /// <summary>The number of the face that is shown.</summary>
    public enum StartGameTipsType { None, PeakGame, LargeHeadGame, GemBattleGame, SkillMessTime, BioTime, UnlimitFireTime, SingleFree2 }

    const float c_ClickDelay = 1;

    /// <summary>The first that is open to the player is the one that is shown.</summary>
    static readonly (StartGameTipsType Face, GamePlayMode Mode, SpecialGameType Variant)[] s_Modes =
    [
        (StartGameTipsType.PeakGame, GamePlayMode.OFFICIAL_COMPITITION, SpecialGameType.DEFAULT),
        (StartGameTipsType.SingleFree2, GamePlayMode.SINGLE, SpecialGameType.SINGLE_2),
        (StartGameTipsType.LargeHeadGame, GamePlayMode.SINGLE, SpecialGameType.LARGE_HEAD),
        (StartGameTipsType.GemBattleGame, GamePlayMode.GEM_BATTLE, SpecialGameType.DEFAULT),
        (StartGameTipsType.SkillMessTime, GamePlayMode.BATTLEROYALE, SpecialGameType.JOY),
        (StartGameTipsType.BioTime, GamePlayMode.BIOHAZARD, SpecialGameType.DEFAULT),
        (StartGameTipsType.UnlimitFireTime, GamePlayMode.BATTLEROYALE, SpecialGameType.UNLIMIT_FIRE),
    ];

    static readonly SpecialGameType[] s_Competitions =
        [SpecialGameType.DEFAULT, SpecialGameType.OFFICIAL_COMPITITION, SpecialGameType.JOY, SpecialGameType.LARGE_HEAD];

    public UIStateItem m_State;

    /// <summary>The countdowns of the faces.</summary>
    public Text m_Txt1, m_Txt2, m_Txt3, m_Txt4, m_Txt5, m_Txt6, m_Txt7;

    /// <summary>Frames between two looks at the clock.</summary>
    public float m_IntervalFream = 60;

    float m_CurrFream;
    bool m_Clicked;

    public void OnOfficialCompetitionClicked() => Click(static () => StartGameUIDemo.OpenWithCompetitionInfo(OpenModuleType.OfficialCompetition));
    public void OnJoyBRClicked() => Click(static () => StartGameUIDemo.OpenWithCompetitionInfo(OpenModuleType.JoyTeamBRIntro));
    public void OnSingleFree2Clicked() => Click(OpenModuleType.SingleFree2ModeIntro, SpecialGameType.SINGLE_2);
    public void OnLargeHeadClicked() => Click(OpenModuleType.LargeHeadModeIntro, SpecialGameType.LARGE_HEAD);
    public void OnGemBattleClicked() => Click(OpenModuleType.GemBattleModeIntro);
    public void OnBioClicked() => Click(OpenModuleType.BioIntro);
    public void OnUnlimitFireClicked() => Click(OpenModuleType.UnlimitFireBRIntro);

    public void CheckGameMode()
    {
        foreach ((StartGameTipsType face, GamePlayMode mode, SpecialGameType variant) in s_Modes)
        {
            if (SecondsLeft(mode, variant) is not (> 0 and int seconds)) continue;
            m_State.State = (int)face;
            ReadOnlySpan<Text> countdowns = [m_Txt1, m_Txt2, m_Txt3, m_Txt4, m_Txt5, m_Txt6, m_Txt7];
            countdowns[(int)face - 1].Value = UITimeText.GetFormatTime(seconds, "") + Localization.Ended;
            return;
        }
        m_State.State = (int)StartGameTipsType.None;
    }

    protected override void OnEnabled()
    {
        // The face without an announcement may be a mode's tile itself.
        foreach (GameModeElement mode in Owner.GetAllBelow<GameModeElement>(inactiveToo: true)) mode.OnEnterUI();
        CheckGameMode();
    }

    protected override void OnFrame()
    {
        if (++m_CurrFream <= m_IntervalFream) return;
        m_CurrFream = 0;
        CheckGameMode();
    }

    /// <summary>0 for a mode that is closed, or that the player lacks the grade for.</summary>
    static int SecondsLeft(GamePlayMode mode, SpecialGameType variant)
    {
        if (Settings is not { } set) return 0;
        (ActivityTime? time, int grade) = mode switch
        {
            GamePlayMode.OFFICIAL_COMPITITION => (CompetitionTime(set), set.officialCompetitionGrade),
            GamePlayMode.BIOHAZARD => (set.GetGamePlayTime(mode, variant), set.bioUnlockGrade),
            _ => (set.GetGamePlayTime(mode, variant), set.GetGamePlayGrade(mode, variant)),
        };
        return IsDuringActivity(time) && PlayerInfo?.bestGrade >= grade ? new PlayHours(time!).SecondsLeftToday : 0;
    }

    static ActivityTime? CompetitionTime(HttpResponseSettings set) =>
        s_Competitions.Select(variant => set.GetGamePlayTime(GamePlayMode.OFFICIAL_COMPITITION, variant)).FirstOrDefault(static time => time != null);

    void Click(OpenModuleType module, SpecialGameType variant = SpecialGameType.DEFAULT) => Click(() => JumpModuleManager.Inst?.JumpModule(module), variant);

    /// <summary>The wait belongs to the settings, so that it goes on when the plate is hidden meanwhile.</summary>
    void Click(VoidCallback open, SpecialGameType variant = SpecialGameType.DEFAULT)
    {
        if (m_Clicked) return;
        m_Clicked = true;
        GameSettings.Inst.StartRoutine(OpenSoon());

        IEnumerator OpenSoon()
        {
            yield return Wait.Seconds(c_ClickDelay);
            m_Clicked = false;
            StartGate.Pass(GamePlayMode.NONE, open, variant);
        }
    }
}
