using System.Collections;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The lobby's plate for the special mode that is open now, with how long it still is.</summary>
public class StartGameTips : UIEventListener
{
    /// <summary>The number of the face that is shown. A newer mode only has its number, in its row.</summary>
    public enum StartGameTipsType { None, PeakGame, LargeHeadGame, GemBattleGame, SkillMessTime, BioTime, UnlimitFireTime, SingleFree2 }

    const float c_ClickDelay = 1;

    /// <summary>The first face is the one without an announcement. The others are made from the modes that have a number.</summary>
    public UIStateItem m_State;
    public ModeFace m_Face;

    /// <summary>Frames between two looks at the clock.</summary>
    public float m_IntervalFream = 60;

    readonly List<(GameMode Mode, ModeFace Face)> m_Faces = [];
    float m_CurrFream;
    bool m_Clicked;

    public Text? m_Txt1 => CountdownOf(StartGameTipsType.PeakGame);
    public Text? m_Txt2 => CountdownOf(StartGameTipsType.LargeHeadGame);
    public Text? m_Txt3 => CountdownOf(StartGameTipsType.GemBattleGame);
    public Text? m_Txt4 => CountdownOf(StartGameTipsType.SkillMessTime);
    public Text? m_Txt5 => CountdownOf(StartGameTipsType.BioTime);
    public Text? m_Txt6 => CountdownOf(StartGameTipsType.UnlimitFireTime);
    public Text? m_Txt7 => CountdownOf(StartGameTipsType.SingleFree2);

    public void OnOfficialCompetitionClicked() => Click(StartGameTipsType.PeakGame);
    public void OnLargeHeadClicked() => Click(StartGameTipsType.LargeHeadGame);
    public void OnGemBattleClicked() => Click(StartGameTipsType.GemBattleGame);
    public void OnJoyBRClicked() => Click(StartGameTipsType.SkillMessTime);
    public void OnBioClicked() => Click(StartGameTipsType.BioTime);
    public void OnUnlimitFireClicked() => Click(StartGameTipsType.UnlimitFireTime);
    public void OnSingleFree2Clicked() => Click(StartGameTipsType.SingleFree2);

    /// <summary>The first mode that is open to the player is the one that is shown.</summary>
    public void CheckGameMode()
    {
        foreach ((GameMode mode, ModeFace face) in m_Faces)
        {
            if (SecondsLeft(mode) is not (> 0 and int seconds)) continue;
            if (!face.Owner.ActiveSelf) face.Show(mode);
            m_State.State = mode.Face;
            face.m_Info.Value = UITimeText.GetFormatTime(seconds, "") + Localization.Ended;
            return;
        }
        m_State.State = (int)StartGameTipsType.None;
    }

    protected override void OnCreated()
    {
        foreach (GameMode mode in GameMode.All.Where(static mode => mode.Face > 0).OrderBy(static mode => mode.Place))
        {
            ModeFace face = m_Face.Copy(Owner);
            face.Owner.Get<Button>()!.Clicked.Add(() => Click(mode), this);
            m_Faces.Add((mode, face));
            while (m_State.m_Items.Count <= mode.Face) m_State.m_Items.Add(null);
            m_State.m_Items[mode.Face] = face.Owner;
        }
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
    static int SecondsLeft(GameMode mode) => mode.Hours is { } time && IsDuringActivity(time) && PlayerInfo?.bestGrade >= mode.UnlockGrade
        ? new PlayHours(time).SecondsLeft : 0;

    Text? CountdownOf(StartGameTipsType face) => m_Faces.Find(each => each.Mode.Face == (int)face).Face?.m_Info;

    void Click(StartGameTipsType face) => Click(m_Faces.Find(each => each.Mode.Face == (int)face).Mode);

    /// <summary>The wait belongs to the settings, so that it goes on when the plate is hidden meanwhile.</summary>
    void Click(GameMode mode)
    {
        if (m_Clicked) return;
        m_Clicked = true;
        GameSettings.Inst.StartRoutine(OpenSoon());

        IEnumerator OpenSoon()
        {
            UILobby.Current?.ShowWait(false);
            yield return Wait.Seconds(c_ClickDelay);
            UILobby.Current?.HideWait();
            m_Clicked = false;
            mode.Open();
        }
    }
}
