/*
 * Draws the page of a new player's programme from one shared model, NoviceImprovesInfo, which
 * Fetch asks for and whose change event runs RefreshUI. While optedRid is below 1 the page offers
 * the families; from 1 on it shows the chosen one, its awards, the track, the online keys and the
 * rebate. RefreshUI draws what changes with an answer, and UpdateGuide what changes with the clock
 * or the guide's marks. Order matters: m_ChoiceRid is set before DrawFamily reads it, and
 * DrawFamily writes the last skill name before UpdateGuide puts it in front of the trial time.
 */
using GameMessages;
using static Game.GuideType;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The programme of a new player's first days: choose a family of skins, gather keys, and unlock its skins one by one.</summary>
public partial class NoviceImprovesLoginUI : UIEventListener, IExample
{
    public enum Stage { Waiting, Choice, Collecting }

    /// <summary>The hero of the chosen family: that of the first offer, and the other's.</summary>
    public enum Family { Sweet, Brave }

    /// <summary>
    /// Marks are stored under this text. With another spelling the old ones would not be found, and
    /// HasSeenChoice would rest on the guide's mark alone.
    /// </summary>
    const string c_ChoiceSeenKey = "NoviceImprovesLoginAnimaction";
    const int c_FirstOffer = 16;
    const float c_ChoiceSeconds = 5;

    public UIState<Stage> m_MainState;
    public UIState<Family> m_ChoiceState;

    /// <summary>Celebrates the choice, once.</summary>
    public SceneObject m_ChoiceAnimation;
    public Text m_Period, m_OwnKey, m_TrialTime, m_RebateText, m_RebateCount;
    public SceneObject m_FirstCharge, m_TrialTimer, m_TaskRedPoint, m_ClockRedPoint, m_RebateRedPoint;

    /// <summary>Tasks, clock-in, rebate and online keys; they come one by one with the guide.</summary>
    public SceneObject[] m_FuncUIs = [];
    public NoviceImprovesOnLineProgress m_OnLineProgress;

    /// <summary>One for each offered family, and last the chosen one's.</summary>
    public Text[] m_SkillAbbreviations = [];
    public Text[] m_CollectAwardText = [];
    public Color m_DefaultColor, m_ActivatedColor;
    public PTokenSkillPreview m_SkillPreview;
    public UIPopup m_TaskUI, m_ClockUI;

    /// <summary>What is drawn. It stays behind the model while the track fills.</summary>
    HttpResponseNoviceImprovesBasicsData? m_Info;

    /// <summary>
    /// Both examples alter the live model and redraw. With optedRid 0, RefreshUI stops at the
    /// choice; "other" takes the second offered family, and its zero times hide the trial timer and
    /// the rebate button.
    /// </summary>
    IEnumerable<ExampleState> IExample.States =>
    [
        new("choice", () => ShowExample(static info => info.optedRid = 0)) { MadeUp = true },
        new("other", () => ShowExample(static info => (info.optedRid, info.skillTs, info.nextRebateTs) = (info.rids[1], 0, 0))) { MadeUp = true },
    ];

    /// <summary>
    /// Either record is enough; MarkChoiceSeen writes both.
    /// </summary>
    static bool HasSeenChoice => GetPrefValue(c_ChoiceSeenKey) || NewPlayerGuideManager.GetMark(NoviceImprovesStep_SelectedSkill);

    public override void OnEnterUI(int param)
    {
        Opening.Listen(ref OnNoviceImprovesInfoChanged, RefreshUI);
        Opening.Listen(ref OnPlayerInfoChanged, RefreshFirstCharge);
        Opening.Listen(ref OnFirstRechargeStatesChanged, RefreshFirstCharge);
        Opening.Listen(ref ModuleStatusTip.OnModuleStatusRefreshed, RefreshRedPoint);
        Opening.Listen(ref OverDayChecker.OnOverDay, Fetch);
        ActivityTime period = Settings?.noviceNew ?? new();
        m_Period.Value = $"{Localization.ActivityTimeFormat}{UITimeText.FormatDate(period.beginDate, true)} - {UITimeText.FormatDate(period.endDate, true)}";
        (m_Info, m_Pushing, m_Filling) = (null, false, false);
        m_ChoiceAnimation.SetActive(!HasSeenChoice);
        HideEffects();
        RefreshRedPoint();
        // Draws the model that is already there, if any, so that the page need not wait for the
        // answer to Fetch.
        RefreshUI();
        Opening.Every(0, 1, UpdateGuide);
        Fetch();
    }

    /// <summary>
    /// A claim of login keys in the task popup asks only for the login keys again, so the page has
    /// to renew its own model on return.
    /// </summary>
    public override void OnComeBackUI() => Fetch();
    public override void OnExitUI() => ModuleStatusTip.Inst?.RefreshStatus();

    /// <summary>
    /// Without a model only the first-charge button is drawn, since it does not depend on it; the
    /// rest keeps its state until an answer comes.
    /// </summary>
    public void RefreshUI()
    {
        RefreshFirstCharge();
        if (NoviceImprovesInfo is not { } info) return;
        m_MainState.State = info.optedRid < 1 ? Stage.Choice : Stage.Collecting;
        m_OwnKey.Value = NumberText.Of(info.ownKey);
        // Zip stops at the shorter side: with two families and three labels it fills the first two
        // and leaves the last to DrawFamily.
        foreach ((int family, Text label) in info.rids.Zip(m_SkillAbbreviations)) label.Value = Novice.SkillNameOf(Novice.LastSkinOf(family));
        if (info.optedRid < 1)
        {
            // Nothing is chosen, so there is no track to fill gradually, and the drawn state takes
            // over the model at once.
            m_Info = info;
            return;
        }

        if (!HasSeenChoice)
        {
            // Cancelling first keeps a single call pending, and each refresh starts the wait anew:
            // a refresh after 3 seconds moves the mark to second 8.
            Opening.Cancel(MarkChoiceSeen);
            Opening.After(c_ChoiceSeconds, MarkChoiceSeen);
        }
        m_ChoiceRid = info.optedRid;
        // Family 16 is shown as Sweet, any other number as Brave.
        m_ChoiceState.State = info.optedRid == c_FirstOffer ? Family.Sweet : Family.Brave;
        m_OnLineProgress.RefreshUI();
        m_RebateText.Value = RebateTime(info.nextRebateTs);
        m_RebateCount.Value = StringUtility.Format(Localization.NoviceRebateCount, info.curRebateKey);
        m_RebateCount.Owner.Parent!.SetActive(info.curRebateKey > 0);
        DrawFamily();
        RefreshTrack(info);
        // Draws the timer and buttons now instead of at the next tick. It has to follow
        // DrawFamily, whose skill name it reads.
        UpdateGuide();
    }

    public void RefreshRedPoint()
    {
        m_TaskRedPoint.SetActive(Novice.WhatWaits.HasFlag(Novice.Waiting.LoginKeys));
        m_ClockRedPoint.SetActive(Novice.WhatWaits.HasFlag(Novice.Waiting.ClockIn));
        m_RebateRedPoint.SetActive(Novice.WhatWaits.HasFlag(Novice.Waiting.Rebate));
    }

    /// <summary>Once a second.</summary>
    public void UpdateGuide()
    {
        // Until a family is chosen, the timer and the function buttons are left as they are.
        if (NoviceImprovesInfo is not { optedRid: >= 1 } info) return;
        // A skillTs of 0 lies in the past, so it hides the timer.
        m_TrialTimer.SetActive(UtcTimeStamp.Now < info.skillTs);
        m_TrialTime.Value = m_SkillAbbreviations[^1].Value + Localization.NoviceTrialTime + Novice.TimeUntil(info.skillTs);
        // The buttons follow the guide: step 1 brings tasks, step 3 clock-in, and step 5 online
        // keys and, if a rebate time is set, the rebate. The array therefore needs four entries in
        // exactly this order.
        bool guided = NewPlayerGuideManager.GetMark(NoviceImprovesStep5);
        m_FuncUIs[0].SetActive(NewPlayerGuideManager.GetMark(NoviceImprovesStep1));
        m_FuncUIs[1].SetActive(NewPlayerGuideManager.GetMark(NoviceImprovesStep3));
        m_FuncUIs[2].SetActive(guided && info.nextRebateTs > 0);
        m_FuncUIs[3].SetActive(guided);
    }

    public void OnTask()
    {
        // The step is marked only when it is due, but the popup opens in either case.
        Advance(NoviceImprovesStep2);
        UILobby.Current?.Popup(m_TaskUI);
    }

    public void OnClock()
    {
        Advance(NoviceImprovesStep4);
        UILobby.Current?.Popup(m_ClockUI);
    }

    public void OnFirstChargeClick() => JumpModuleManager.Inst?.JumpModule(OpenModuleType.FirstCharge);

    /// <summary>Marks a step of the programme's guide if it is the next one, and says whether it was.</summary>
    public static bool Advance(GuideType step)
    {
        // Relies on the steps having consecutive values, so that step - 1 is the one before. Step
        // 3 is marked only if step 2 is and step 3 is not yet; a repeated call changes nothing and
        // answers false.
        bool next = NewPlayerGuideManager.GetMark(step - 1) && !NewPlayerGuideManager.GetMark(step);
        if (next) NewPlayerGuideManager.SetMark(step);
        return next;
    }

    static void Fetch() => ReqNoviceImprovesBasicsData();

    static void MarkChoiceSeen()
    {
        SetPrefValue(c_ChoiceSeenKey, true);
        NewPlayerGuideManager.SetMark(NoviceImprovesStep_SelectedSkill);
    }

    static string RebateTime(int time)
    {
        // Has to come before the comparison with the clock, or an unset time of 0 would read as
        // claimable. A time one second ago is claimable; one equal to now or later is announced,
        // worded by whether a day's end lies between.
        if (time < 1) return Localization.NoviceEndsTomorrow;
        if (time < UtcTimeStamp.Now) return Localization.NoviceClaimable;
        bool tomorrow = UtcTimeStamp.IsCrossDay(UtcTimeStamp.Now, time);
        return StringUtility.Format(tomorrow ? Localization.NoviceClaimTomorrow : Localization.NoviceClaimAt, UITimeText.FormatTime(time));
    }

    void RefreshFirstCharge() => m_FirstCharge.SetActive(FirstRecharge.State != FirstRecharge.Stage.Collected);

    void DrawFamily()
    {
        int[] awards = LocalResources.ResidenceTable.Get(m_ChoiceRid).Awards ?? [];
        for (int i = 0; i < m_CollectAwardText.Length; i++)
        {
            Text line = m_CollectAwardText[i];
            // Lines beyond the awards are hidden: with three awards and five lines, the last two
            // go. Awards beyond the lines are not drawn.
            line.Owner.SetActive(i < awards.Length);
            if (i >= awards.Length) continue;
            ResidenceAwardInfo award = LocalResources.ResidenceAwardTable.Get(awards[i]);
            line.Value = $"{StringUtility.Format(Localization.CollectProgressLable2, award.Reach)}：{award.Desc}";
            line.Color = IsReceiveResidenceAward(award.Id, false) ? m_ActivatedColor : m_DefaultColor;
        }
        SkinInfo skin = Novice.LastSkinOf(m_ChoiceRid);
        m_SkillAbbreviations[^1].Value = Novice.SkillNameOf(skin);
        m_SkillPreview.PreviewSkill(skin.SkillID, skin.Id, 0, 0, 0, 0, 0);
    }

    void ShowExample(Action<HttpResponseNoviceImprovesBasicsData> change)
    {
        change(NoviceImprovesInfo!);
        RefreshUI();
    }
}
