using System.Collections;
using GameMessages;

namespace Game;

/// <summary>
/// The medals of free play, with what the player's grade asks for next, how the arena run stands, and a first explanation for new players.
/// </summary>
public partial class InGameMedalInfoUI : InGameMedalUI
{
    /// <summary>Players up to this grade are new.</summary>
    const int c_LastNewGrade = 1;

    public float m_ShowTipTime = 5;

    /// <summary>Wins and losses of the arena run, its cups, all that belongs to it, and a tip about it.</summary>
    public Text? m_Title;
    public List<UIStateItem> m_WinTarget = [];
    public SceneObject? m_WinTargetObj, m_WinTargetTip;

    /// <summary>What new players are told about the medals, and what appears on each row.</summary>
    public SceneObject? m_MedalInfoTip, m_NewPlayerItemEffect;

    /// <summary>The two targets of the grade: all of it, then each one's line, frame and mark of success.</summary>
    public SceneObject? m_TargetTextObj;
    public List<Text> m_TargetText = [];
    public List<SceneObject> m_Targets = [], m_TargetFinishMark = [];
    public SceneObject? m_OfficialCompetitionScoreObj;
    public Text? m_OfficialCompetitionScoreTxt;

    [NonSerialized] public bool hasShownTips, isActiveTip, needShowTip = true;

    static int OwnGrade => LocalPlayerDatabase.PlayerInfo?.publicInfo?.grade ?? int.MaxValue;

    /// <summary>The ranking comes more often than a server's medals.</summary>
    public override void OnRankSync(RpcRankSync msg)
    {
        if (!GameRuntimeMP.InfiniteMode && GameRuntimeMP.RanksBy == MedalType.FinalLength) UpdateMedleFromRankInfo(msg);
    }

    public override void ShowMedalRank()
    {
        if (PlayedMatch.Current.HasRoomGoal)
        {
            HideMedalRank();
            return;
        }
        base.ShowMedalRank();
        if (isActiveTip) this.StartRoutine(ShowTipOnceAtStart(OwnGrade));
    }

    protected override void DoOnStart()
    {
        if (!GameRuntimeMP.Has(Trait.Medals))
        {
            Owner.SetActive(false);
            return;
        }
        if (PlayedMatch.Current.HasRoomGoal) m_Top?.SetActive(false);
        if (GameRuntimeMP.SingleArenaMode) ShowMedalRank();
        else HideMedalRank();
        foreach (SceneObject? part in (SceneObject?[])[m_MedalInfoTip, m_NewPlayerItemEffect, m_TargetTextObj, m_OfficialCompetitionScoreObj, m_WinTargetTip])
            part?.SetActive(false);
        base.DoOnStart();
        // The first that are told come a second later.
        if (GameRuntimeSP.IsSingleFree) UpdateContent(new RpcMedalInfo { medalCurInfos = GameRuntimeSP.Medals });
        isActiveTip = OwnGrade <= c_LastNewGrade;
        if (isActiveTip) this.StartRoutine(ShowTipOnceAtStart(OwnGrade));
    }

    IEnumerator ShowTipOnceAtStart(int grade)
    {
        const string EatTip = "好多<color='#FF4200'>糖果</color>呀，吃掉他们会<color='#FF4200'>变长变粗</color>喔~";
        if (hasShownTips || grade > 0 && !m_Showing) yield break;
        hasShownTips = true;
        if (grade == 0)
        {
            // The start's call and the words about steering are read first. They begin when the snake is seen.
            while (!Lives()) yield return null;
            yield return Wait.Seconds(6);
            // It would also lie over the words that tell of a death.
            while (!Lives()) yield return null;
            UILobby.Current?.ShowTipDialog(EatTip, "", null, new Vector2(0, 50), 0, false);
            for (double end = Clock.Time + 3; Clock.Time < end && Lives();) yield return null;
            UILobby.Current?.HideTipDialog();
            yield break;
        }
        foreach (InGameMedalItem row in m_MedalLayout.ToArray())
        {
            if (!row.Owner.Active) continue;
            m_NewPlayerItemEffect?.Copy(row.Owner).SetActive(true);
            yield return Wait.Seconds(0.1f);
        }
        m_MedalInfoTip?.SetActive(true);
        yield return Wait.Seconds(5);
        m_MedalInfoTip?.SetActive(false);

        static bool Lives() => PlayerController.Inst is { SlitherBody: { Dead: false, Visible: true } };
    }
}
