/*
 * Counts presses in m_ReservedCharge and sends them as one request on release. The servers' last
 * answer is kept in the static m_Info, and UpdateContent draws it with the reserve added, so the
 * figures move before the servers have replied. The periodic refresh is skipped while something is
 * reserved. Leaving the page counts as a release, so a reserve is still sent.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>Members give their energy to strengthen the guild's team. What is given while the button is held is sent as one.</summary>
[PerLogin]
public class UMatchBuffChargeUI : UIEventListener, IExample
{
    const int c_Refresh = 5;

    public Text m_MyEnergy, m_LivenessPerEnergy, m_ProgessText;
    public Image m_Progress;
    public SceneObject m_ItemContainer, m_PlusOnePrefab, m_PlusOneContainer;
    public UMatchBuffProgressItem m_ItemPrefab;

    public UIState<Energy> m_BtnState;

    /// <summary>
    /// Null until the first answer; until then a press does nothing.
    /// </summary>
    static HttpResponseUMMatchBuff? m_Info;

    int m_ReservedCharge;
    /// <summary>
    /// Set by an obstacle and cleared on release, so that one hold shows its tip only once.
    /// </summary>
    bool m_IsStop;

    public enum Energy { Charge, Full }

    string IExample.Event => "UnionMatch:1";

    /// <summary>
    /// Takes the last step's goal as the total, which presumes steps in rising order; 0 without
    /// steps.
    /// </summary>
    public static int GetTotalProgress() => m_Info?.zooms?.LastOrDefault()?.zoomPro ?? 0;
    public static void RefreshInfo(VoidCallback? onResponse) =>
        GameHttpManager.Inst?.SendNoWait(new HttpRequestUMMatchBuff(), answer => Keep(answer, onResponse));

    public static void ChargeEnergy(int count, VoidCallback? onResponse) =>
        GameHttpManager.Inst?.Send(new HttpRequestUMMatchBuffChargeEnergy { count = count }, answer =>
    {
        Keep(answer, onResponse);
        // Stands after Keep, because the total is read from the answer just stored. The status is
        // asked for only when the team is full or the energy is used up.
        if (answer.progress >= GetTotalProgress() || answer.myEnergy < 1) ModuleStatusTip.Inst?.RefreshStatus();
    });

    public override void OnEnterUI(int param) => Opening.Every(0, c_Refresh, () =>
    {
        if (m_ReservedCharge == 0) RefreshInfo(Opening.Guard(UpdateContent));
    });

    public override void OnExitUI() => OnChargePressUp();

    public void OnChargeClick()
    {
        OnChargePress();
        OnChargePressUp();
    }

    public void OnChargePress()
    {
        if (m_Info == null || m_IsStop) return;
        // The reserve counts as spent: with 3 energy and 3 reserved, the fourth press is refused.
        string? obstacle = m_Info.myEnergy - m_ReservedCharge < 1 ? Localization.TipsNoEnergy
            : UmBasicInfo?.status == UnionMatchMainUI.DoneForToday ? Localization.TipsUMCantCharge : null;
        if (obstacle != null)
        {
            m_IsStop = true;
            UILobby.Current?.ShowTips(obstacle);
            return;
        }
        m_ReservedCharge++;
        m_PlusOnePrefab.Copy(m_PlusOneContainer);
        UpdateContent();
    }

    public void OnChargePressUp()
    {
        m_IsStop = false;
        // Nothing is redrawn here, so the figures go on showing the gift until an answer replaces
        // them.
        if (m_ReservedCharge > 0) ChargeEnergy(m_ReservedCharge, Opening.Guard(UpdateContent));
        m_ReservedCharge = 0;
    }

    static void Keep(HttpResponseUMMatchBuff answer, VoidCallback? then)
    {
        m_Info = answer;
        then.Raise();
    }

    void UpdateContent()
    {
        if (m_Info is not { } info) return;
        // Held at the total: 98 with 5 reserved shows 100 if the last goal is 100.
        int progress = Math.Min(GetTotalProgress(), info.progress + m_ReservedCharge);
        (m_MyEnergy.Value, m_LivenessPerEnergy.Value, m_ProgessText.Value) =
            ($"{Math.Max(0, info.myEnergy - m_ReservedCharge)}", $"{info.livenessPerEnergy}", $"{progress}");
        if (info.zooms is not { Length: > 0 } steps) return;
        m_ItemContainer.Fill(m_ItemPrefab, steps, (marker, step) => marker.SetInfo(step, progress));
        // Goals of 10, 30 and 60 become the bounds 0, 10, 30, 60, so the first section has a start
        // too.
        m_Progress.FillAmount = UIProgressBar.CalDivdedProgress([0, .. steps.Select(static step => step.zoomPro)], progress);
        m_BtnState.State = progress >= GetTotalProgress() ? Energy.Full : Energy.Charge;
    }
}

/// <summary>One step of the team's strength, with what it grants.</summary>
public class UMatchBuffProgressItem : Component
{
    public Text m_RespawnValue, m_KillValue, m_EatValue, m_IceCreamValue, m_EnterValue;
    public List<Text> m_ProgressValue;

    public UIState<Step> m_ValueState;

    public enum Step { Ahead, Reached }

    public void SetInfo(UMMatchBuffZoom zoom, int current)
    {
        Show(m_RespawnValue, zoom.respawn);
        Show(m_KillValue, zoom.kill);
        Show(m_EnterValue, zoom.enter);
        Show(m_EatValue, zoom.eat, "{0}%");
        Show(m_IceCreamValue, zoom.icecream, "{0}%");
        foreach (Text goal in m_ProgressValue) goal.Value = $"{zoom.zoomPro}";
        // Reaching the goal exactly is enough.
        m_ValueState.State = current >= zoom.zoomPro ? Step.Reached : Step.Ahead;
    }

    static void Show(Text figure, int value, string format = "{0}")
    {
        figure.Value = StringUtility.Format(format, value);
        // Hides the parent and with it the label around a figure of 0, so each figure needs a
        // parent of its own.
        figure.Owner.Parent!.SetActive(value > 0);
    }
}
